import { type ReactNode } from 'react';

import { Modal, PivoracImage, Text, View } from '#/kit/elements';
import { clock } from '#/kit/formatters';

import { type LivePage } from './styles';

/** What the page tells while the picture goes on. */
export function Notices({ state, s, t, bind }: LivePage) {
  return (
    <>
      {state.recording && (
        <View style={s.above} pointerEvents="none">
          <View style={s.notice}>
            <View style={s.dot} />
            <Text style={s.noticeText}>{t('视频录制中')}</Text>
            <Text style={s.noticeText}>{clock(state.recordSeconds)}</Text>
          </View>
        </View>
      )}
      <View style={s.corner} pointerEvents="box-none">
        {state.cellWarnPop && (
          <View style={s.notice}>
            <View accessibilityLabel={t('关闭')} onClick={bind('View122:onClick:func42:')}>
              <PivoracImage src="close" color="#FFFFFF" style={s.closeNotice} />
            </View>
            <Text style={s.noticeText}>{t('非WI-FI播放，请注意流量消耗')}</Text>
          </View>
        )}
        {state.messageFlag && (
          <View style={s.notice}>
            <Text style={s.noticeText}>{t(state.messageContent)}</Text>
          </View>
        )}
        {state.cameraResPop && (
          <View
            style={s.thumbnail}
            accessibilityLabel={t('查看照片')}
            onClick={bind('View134:onClick:func47:')}
          >
            <PivoracImage src={state.screenShot} fop="e,100,100" style={s.thumbnailPicture} />
          </View>
        )}
      </View>
      <View style={s.center} pointerEvents="none">
        {state.cameraResPop && (
          <View style={s.notice}>
            <PivoracImage src="done" style={s.noticeIcon} />
            <Text style={s.noticeText}>{t('拍照成功')}</Text>
          </View>
        )}
        {state.speekRecording && (
          <View style={s.notice}>
            <PivoracImage src="sound-wave" style={s.wave} />
            <PivoracImage src="sound-wave" style={s.wave} />
            <PivoracImage src="sound-wave" style={s.wave} />
          </View>
        )}
      </View>
    </>
  );
}

function Menu({ page: { s, bind }, children }: { page: LivePage; children: ReactNode }) {
  return (
    <View style={s.menu} accessibilityRole="none" onClick={bind('View120:onClick:closeMenus:')}>
      <View style={s.choices}>{children}</View>
    </View>
  );
}

/** The choices of quality and zoom, at the right edge of the picture. */
export function Menus(page: LivePage) {
  const { state, s, t, bind } = page;
  const choice = (isChosen: boolean, title: string, name: string, onClick: () => unknown) => (
    <View
      key={title}
      style={s.choice}
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      onClick={onClick}
    >
      <Text style={[s.choiceTitle, isChosen && s.chosen]}>{title}</Text>
      {!!name && <Text style={[s.choiceName, isChosen && s.chosen]}>{t(name)}</Text>}
    </View>
  );
  if (state.videoLevelPop) {
    return (
      <Menu page={page}>
        {choice(
          state.videoLevel === 2,
          '1080P',
          '高清',
          bind('View117:catchClick:func41:', { eventData: 2 }),
        )}
        {choice(state.videoLevel === 1, '720P', '标清', bind('View116:catchClick:func41:', { eventData: 1 }))}
      </Menu>
    );
  }
  if (!state.scalePop) return null;
  return (
    <Menu page={page}>
      {[1, 2, 3].map((scale) =>
        choice(state.scale === scale, `x${scale}`, '', bind('View129:onClick:func44:', { eventData: scale })),
      )}
    </Menu>
  );
}

/** The last photo, large. */
function Preview({ state, s, t, bind }: LivePage) {
  return (
    <Modal
      value={state.previewPop}
      rootStyle={s.previewGround}
      maskClosable
      onValueChange={bind('Page:onValueChange:func47:')}
    >
      <View style={s.preview}>
        <View
          style={s.previewClose}
          accessibilityLabel={t('关闭')}
          onClick={bind('View138:catchClick:func47:')}
        >
          <PivoracImage src="close" color="#FFFFFF" style={s.previewCloseIcon} />
        </View>
        <View
          style={s.previewFrame}
          accessibilityLabel={t('保存到相册')}
          onClick={bind('View39:onClick:func48:')}
        >
          <PivoracImage src={state.screenShot} fop="e,458,412" style={s.previewPicture} />
        </View>
        <View style={s.previewLine}>
          {state.isSaved && (
            <>
              <PivoracImage src="done" style={s.closeNotice} />
              <Text style={s.previewText}>{t('图片已经保存至本地')}</Text>
            </>
          )}
        </View>
      </View>
    </Modal>
  );
}

/** Why a command has failed, and the last photo. */
export function Popups(page: LivePage) {
  const { state, s, t, bind } = page;
  return (
    <>
      <Preview {...page} />
      <Modal value={state.error} maskClosable onValueChange={bind('Modal1:onValueChange:func61:')}>
        <View style={s.box}>
          <Text style={s.boxText}>{t(state.error)}</Text>
          <View style={s.boxButtons}>
            <View style={s.boxButton} onClick={bind('View171:onClick:func61:')}>
              <Text style={s.boxButtonText}>{t('确认')}</Text>
            </View>
          </View>
        </View>
      </Modal>
    </>
  );
}
