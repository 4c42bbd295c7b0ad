/*
 * Shows the newest microcontroller program with its notes, a button to install it, and a box that
 * follows the installation. The button runs the same action whether an update has to be started or
 * is already going, and that action opens the box. Closing the box changes `processPop` and leaves
 * the update itself alone.
 */
import { MainButton, PercentBar, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { Modal, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { runs } from '../firmware';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

/**
 * Numeric keys are strings at run time, so the lookup by `update.type` finds them: '2' gives the
 * text about writing. A type without an entry falls back to an empty text.
 */
const phases: Record<string, string> = {
  1: '下载中，请勿断开设备电源及网络连接',
  2: '烧录中，预计需要5分钟左右完成更新，请勿断开设备电源及网络连接',
};

export default createPage({
  pageKey: pageKey('mcu_version'),
  createStyles,
  workflowStoreOptionsFactory,
  // The button and the content both wait for `newest_version`. Inside the box the bar is drawn for
  // type '1'; in the other phase the text stands alone.
  render: ({ state, s, t, bind }) => {
    const { device, newest_version, updatingStateKeep: update } = state;
    // Holds a falsy value while either record is absent, which leaves the button active; the
    // action behind it checks for both records itself.
    const isNewest = device && newest_version && runs(device, newest_version);
    return (
      <DevicePage
        title={t('mcu版本')}
        state={state}
        onRetry={bind('EmptyView1:onClick:onShow:')}
        foot={
          newest_version && (
            <MainButton
              text={t('更新')}
              style={isNewest && s.idle}
              onClick={isNewest ? undefined : bind('View6:onClick:func8:')}
            />
          )
        }
      >
        {() =>
          newest_version && (
            <>
              <SettingsCard>
                <View style={s.box}>
                  <Text style={s.title}>
                    {t('Kestrino', 'version')}
                    {newest_version.data.code}
                    {t('更新内容')}
                  </Text>
                  <Text style={s.text}>{t(newest_version.data.summary)}</Text>
                </View>
              </SettingsCard>
              <Modal
                value={state.processPop}
                maskClosable
                accessibilityLabel={t('更新')}
                onValueChange={bind('Modal1:onValueChange:func9:')}
              >
                <View style={[s.popup, s.box]}>
                  <Text style={s.title}>{t('更新')}</Text>
                  {update && (
                    <>
                      <Text style={s.text}>{`${t('单片机程序')}${t(phases[update.type] ?? '')}`}</Text>
                      {update.type === '1' && <PercentBar value={update.process} showPercent />}
                    </>
                  )}
                </View>
              </Modal>
            </>
          )
        }
      </DevicePage>
    );
  },
});
