/*
 * Edits a device's name in one field over two sources: the draft in `state.name` and, while that
 * is null, the saved name. Typing and clearing change only the draft; the confirm key and the
 * button share one save action.
 */
import { FieldLine, MainButton } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('device_name'),
  createStyles,
  workflowStoreOptionsFactory,
  // The fallback is `??` and not `||`, so a cleared field stays empty: '' is shown as it is, where
  // null shows the saved name.
  render: ({ state, s, t, bind }) => (
    <DevicePage title={t('设备名称')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {({ data }) => (
        <>
          <View style={s.field}>
            <FieldLine
              value={state.name ?? data.name}
              accessibilityLabel={t('设备名称')}
              onChange={bind('NativeInput1:onChange:func3:')}
              onConfirm={bind('NativeButton1:onClick:func2:')}
              onClear={bind('View6:onClick:func4:')}
            />
          </View>
          <MainButton text={t('保存')} style={s.save} onClick={bind('NativeButton1:onClick:func2:')} />
        </>
      )}
    </DevicePage>
  ),
});
