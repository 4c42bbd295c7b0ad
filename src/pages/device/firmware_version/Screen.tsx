/*
 * Shows the firmware that a device can take or is taking, with a button whose wording follows the
 * state of the update. The render function picks the program to describe and hands the page object
 * to `Progress` and `Foot`, which keep no state and draw what they are given. Presses go through
 * `bind` to the actions of the store, and their effect comes back as new state.
 */
import { MainButton, PercentBar, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { type Update } from '../updateProgress';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Completion is tested first, so an update at 100 reads as done even while `isOffline` is set.
 */
function lineOf({ process, isOffline }: Update): string {
  if (process === 100) return '升级完成！';
  return isOffline ? '设备离线，请检查网络' : '请勿断开设备电源及网络连接，正在加速更新...';
}

function Progress({ page: { s, t }, update }: { page: Page; update: Update }) {
  return (
    <SettingsCard>
      <View style={s.box}>
        <Text style={s.title}>{t('升级')}</Text>
        <Text style={s.text}>{t(lineOf(update))}</Text>
        <PercentBar value={update.process} showPercent />
      </View>
    </SettingsCard>
  );
}

function Foot({ state, s, t, bind }: Page) {
  const { updatingStateKeep: update, can_update } = state;
  // A button without a handler also gets the `idle` style, so leaving out `onClick` is all it
  // takes to show it as inactive.
  const button = (text: string, onClick?: () => unknown) => (
    <MainButton text={t(text)} style={!onClick && s.idle} onClick={onClick} />
  );
  // A present update outranks `can_update`, which can still be true from before it began; the
  // other order would offer to start it again.
  if (update?.process === 100) return button('完成', bind('View12:onClick:goHome:'));
  if (update) return button('设备升级中...');
  if (can_update) return button('升级', bind('View12:onClick:clickToUpdateDevice:'));
  // Compared with false itself: while `can_update` is null the foot stays empty instead of
  // claiming that the newest version runs.
  return can_update === false && button('目前是最新版本');
}

export default createPage({
  pageKey: pageKey('firmware_version'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    const { updatingStateKeep: update } = state;
    // The program being installed wins over `newest_version`, so the notes keep matching the
    // progress below them.
    const shown = update?.firmware ?? state.newest_version;
    return (
      <DevicePage
        title={t('固件版本')}
        state={state}
        onRetry={bind('EmptyView1:onClick:onShow:')}
        foot={<Foot {...page} />}
      >
        {() => (
          <>
            <View style={s.top}>
              <PivoracImage src="feeder" style={s.picture} />
              <Text style={s.product}>{t('Drowsel智能喂食器')}</Text>
            </View>
            {shown && (
              <SettingsCard>
                <View style={s.box}>
                  <View style={s.head}>
                    <PivoracImage src="upgrade" style={s.icon} />
                    <Text style={s.title}>{`${shown.data.code ?? ''}${t('更新内容')}`}</Text>
                  </View>
                  <Text style={s.text}>{t(shown.data.summary)}</Text>
                </View>
              </SettingsCard>
            )}
            {update && <Progress page={page} update={update} />}
          </>
        )}
      </DevicePage>
    );
  },
});
