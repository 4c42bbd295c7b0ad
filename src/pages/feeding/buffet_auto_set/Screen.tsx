/*
 * Draws the page on which the size of a buffet portion is chosen on a ruler and saved. The ruler
 * reports where it came to rest to an action, the state changes, and the portion worked out from
 * it goes back into both the large figure and the ruler. The tip lies over the page and has its
 * own flag in the state.
 */
import { BarButton, MainButton, PageFrame } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { RulerPicker } from '#/components/RulerPicker';
import { pageKey } from '#/config/pages';
import { Modal, NativeButton, PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { isChanged, portionOf, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The range comes from the state's rule, the weight in the sentence above from the feeder's own
 * settings. An unchanged portion only makes the save button look idle; a click still reaches the
 * action.
 */
function Portion({ state, s, t, bind }: Page) {
  const { startValue, endValue, marginRight } = state.ruleValue;
  const portion = portionOf(state);
  return (
    <View style={s.content}>
      <Text style={s.rule}>
        {t('当喂食碗内重量小于')}
        {state.device_member?.data.feed_config.buffetMode.data.minWeight}
        {t('克时，会出一份粮')}
      </Text>
      <PivoracImage src="bowl-refill" contentFit="contain" style={s.picture} />
      <View style={s.panel}>
        <Text style={s.caption}>{t('每次出粮')}</Text>
        <Text style={s.portion}>
          {portion}
          <Text style={s.unit}>{t('克')}</Text>
        </Text>
        <RulerPicker
          startValue={startValue}
          endValue={endValue}
          marginRight={marginRight}
          readValue={portion}
          accessibilityLabel={t('每次出粮')}
          scrollEnd={bind('LumappCloud7:scrollEnd:func5:')}
        />
        <MainButton
          text={t('保存')}
          style={[s.save, !isChanged(state) && s.saveIdle]}
          onClick={bind('View5:onClick:func3:')}
        />
      </View>
    </View>
  );
}

/**
 * A tap beside the tip and its button both run the same action, so there is one way of closing it.
 */
const Tip = ({ state, s, t, bind }: Page) => (
  <Modal value={state.showTips} maskClosable onValueChange={bind('View11:onClick:func7:')}>
    <View style={s.tip}>
      <PivoracImage src="buffet-tip" style={s.tipPicture} />
      <Text style={s.tipText}>{t('左右滑动刻度尺，设置每次出粮的克数')}</Text>
      <NativeButton style={s.tipButton} onClick={bind('View11:onClick:func7:')}>
        <Text style={s.tipButtonText}>{t('我知道啦～')}</Text>
        <PivoracImage src="paw" style={s.tipPaw} />
      </NativeButton>
    </View>
  </Modal>
);

export default createPage({
  pageKey: pageKey('buffet_auto_set'),
  createStyles,
  workflowStoreOptionsFactory,
  // The portion is passed as a function and waits for the ready flag, so it isn't drawn from a
  // state that is still loading. The tip stands outside the device view and depends on its flag
  // alone.
  render: (page) => {
    const { state, t, bind } = page;
    return (
      <PageFrame
        title={t('自助餐')}
        right={
          <BarButton
            icon="settings"
            accessibilityLabel={t('自助餐设置')}
            onClick={bind('View6:onClick:func1:')}
          />
        }
      >
        <DeviceView state={state} onRetry={bind('NoDeviceView1:onClick:onShow:')}>
          {() => state.ready && <Portion {...page} />}
        </DeviceView>
        <Tip {...page} />
      </PageFrame>
    );
  },
});
