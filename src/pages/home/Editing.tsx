import { FieldSheet, SafeAreaSpacer } from '#/components';
import { NativeButton, PivoracImage, Text, View } from '#/kit/elements';

import { type Page } from './styles';
import { selectedItems } from './state';

/** What can be done with the chosen devices. */
export function EditBar({ state, s, t, bind }: Page) {
  const count = selectedItems(state).length;
  if (!count) return null;
  return (
    <View style={s.editBar}>
      <View style={s.editActions}>
        {count === 1 && (
          <NativeButton style={s.editAction} onClick={bind('View60:onClick:func20:')}>
            <PivoracImage src="rename" style={s.editIcon} />
            <Text style={s.editText}>{t('重命名')}</Text>
          </NativeButton>
        )}
        <NativeButton style={s.editAction} onClick={bind('View61:onClick:func21:')}>
          <PivoracImage src="delete" style={s.editIcon} />
          <Text style={s.editText}>{t('删除')}</Text>
        </NativeButton>
      </View>
      <SafeAreaSpacer />
    </View>
  );
}

export const RenameSheet = ({ state, t, bind }: Page) => (
  <FieldSheet
    visible={state.namePop}
    title={t('设备命名')}
    value={state.formData.name}
    onChange={bind('NativeInput1:onChange:func24:')}
    onClear={bind('View107:onClick:clearDeviceName:')}
    onCancel={bind('NativeButton2:onClick:func22:')}
    onConfirm={bind('NativeButton1:onClick:func23:')}
  />
);
