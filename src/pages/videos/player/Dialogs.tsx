/*
 * Draws what lies over the player page: a bottom sheet of further actions and a box with the
 * progress of a download. Neither holds state of its own; both follow the page's state and send
 * taps back through `bind`.
 */
import { BottomSheet, PercentBar } from '#/components';
import { Modal, NativeButton, Text, View } from '#/kit/elements';

import { type Page } from './styles';

export function ActionSheet({ state, s, t, bind }: Page) {
  // Shared by the cancel row and the sheet's own cancel; as it flips `showAS`, running it twice
  // would open the sheet again.
  const toggle = bind('View41:onClick:func18:');
  return (
    <BottomSheet visible={state.showAS} onCancel={toggle}>
      <NativeButton style={s.sheetRow} onClick={bind('View42:onClick:func2:')}>
        <Text style={s.sheetText}>{t('下载')}</Text>
      </NativeButton>
      <NativeButton style={[s.sheetRow, s.sheetLine]} onClick={bind('View43:onClick:func13:')}>
        <Text style={s.sheetText}>{t('删除')}</Text>
      </NativeButton>
      <NativeButton style={[s.sheetRow, s.sheetLine]} onClick={toggle}>
        <Text style={[s.sheetText, s.cancel]}>{t('取消')}</Text>
      </NativeButton>
    </BottomSheet>
  );
}

/**
 * Zero percent already opens the box; null alone closes it.
 */
export const DownloadDialog = ({ state: { progress }, s, t }: Page) => (
  <Modal value={progress !== null}>
    <View style={s.download}>
      <Text style={s.downloadTitle}>{t('提示')}</Text>
      <Text style={s.downloadText}>{t('视频下载中...')}</Text>
      <PercentBar value={progress ?? 0} showPercent />
    </View>
  </Modal>
);
