/*
 * Shows one switch for the camera reminder, read from the loaded device and not from a draft of
 * its own, so whatever changes that field of the state moves the switch too.
 */
import { MenuRow, SettingsCard, ToggleSwitch } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('device_sound'),
  workflowStoreOptionsFactory,
  // Only the exact value 'on' shows the switch as on; 'off', null or a field that is absent all
  // show it as off.
  render: ({ state, t, bind }) => (
    <DevicePage title={t('设备语音')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {({ data }) => (
        <SettingsCard>
          <MenuRow
            strong
            label={t('摄像头开启关闭提醒')}
            arrow={false}
            value={
              <ToggleSwitch
                value={data.switch_notify_status === 'on'}
                bgColor={colors.pale}
                activeBgColor={colors.yellow}
                accessibilityLabel={t('摄像头开启关闭提醒')}
                onChange={bind('LumappCloud2:input:func6:')}
              />
            }
            onClick={bind('View4:onClick:func5:')}
          />
        </SettingsCard>
      )}
    </DevicePage>
  ),
});
