/*
 * Lays out the settings menu of a device: its name and model, a firmware row, the feature and
 * general settings, and the control for parting with it. The menu rows share the action `func3`
 * and differ in `eventData`, which holds the slug of the page to open. What varies with the data
 * is the firmware badge, the colour of the days left, and whether parting means deletion or
 * leaving a share.
 */
import { MenuRow, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';
import { type DeviceRecords } from '#/runtime/devices';

import { Heading } from '../Heading';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/** Pages about the device that no control of its other pages opens. */
const features = [
  { icon: 'pets', label: '关联宠物', page: 'pets' },
  { icon: 'pause-plan', label: '暂停出粮', page: 'catfood_mission' },
  { icon: 'melody', label: '编辑音效', page: 'audio' },
  { icon: 'reminder', label: '设备语音', page: 'device_sound' },
  { icon: 'film', label: '云回放', page: 'video_review' },
  { icon: 'wifi', label: '更换网络', page: 'update_net' },
] as const;

/** So many days before the desiccant is used up, its row begins to warn. */
const FEW_DAYS = 7;

/**
 * Takes the whole `page` because its rows need state, styles, translation and bindings alike. The
 * entries of `features` become rows in their listed order, with the slug as React key, so no slug
 * may occur twice there. Their labels are stored untranslated and go through `t` on each render.
 */
function Settings({ page, device, device_member }: { page: Page } & DeviceRecords) {
  const { state, s, t, bind } = page;
  // `dryer_days` is tested by type and not by truth, so 0 still shows as a number while null shows
  // none. The warning colour includes the limit: 7 days are red, 8 are not, and 0 or less stays
  // red. `auth` picks both the text and the action of the last card, and the two conditions must
  // agree: '1' deletes the device, anything else leaves the share.
  const { dryer_days, auth } = device_member.data;
  return (
    <>
      <SettingsCard>
        <View style={s.device}>
          <PivoracImage src="feeder" style={s.picture} />
          <View style={s.names}>
            <Text style={s.name}>{device.data.name}</Text>
            <Text style={s.model}>{device.data.device_model_uuid__toone?.data.code}</Text>
          </View>
        </View>
      </SettingsCard>
      <SettingsCard>
        <MenuRow
          icon="upgrade"
          label={t('固件升级')}
          badge={state.newest_version ? 'NEW' : undefined}
          value={state.newest_version && <Text style={s.news}>{t('有新版本可升级')}</Text>}
          onClick={bind('View81:onClick:func3:', { eventData: 'firmware_version' })}
        />
      </SettingsCard>
      <Heading>{t('功能设置')}</Heading>
      <SettingsCard>
        <MenuRow
          icon="feed-weight"
          label={t('喂食碗配平')}
          onClick={bind('View5:onClick:func3:', { eventData: 'trim' })}
        />
        <MenuRow
          icon="dry"
          label={t('干燥剂')}
          value={
            typeof dryer_days === 'number' && (
              <Text style={[s.days, dryer_days <= FEW_DAYS && s.daysFew]}>
                {`${t('剩余')}${dryer_days}${t('天', dryer_days)}`}
              </Text>
            )
          }
          onClick={bind('View6:onClick:func3:', { eventData: 'dryer_status' })}
        />
        {features.map(({ icon, label, page: eventData }) => (
          <MenuRow
            key={eventData}
            icon={icon}
            label={t(label)}
            onClick={bind('View7:onClick:func3:', { eventData })}
          />
        ))}
      </SettingsCard>
      <Heading>{t('通用设置')}</Heading>
      <SettingsCard>
        <MenuRow
          icon="basics"
          label={t('基本设置')}
          onClick={bind('View3:onClick:func3:', { eventData: 'base_setting' })}
        />
        <MenuRow
          icon="sharing"
          label={t('共享设备')}
          onClick={bind('View15:onClick:func3:', { eventData: 'share_device' })}
        />
        <MenuRow
          icon="info"
          label={t('设备信息')}
          onClick={bind('View14:onClick:func3:', { eventData: 'about_device' })}
        />
      </SettingsCard>
      <SettingsCard>
        <View
          style={s.part}
          onClick={bind(auth === '1' ? 'View21:onClick:func5:' : 'View69:onClick:cancleShareWin:')}
        >
          <Text style={s.partText}>{t(auth === '1' ? '删除设备' : '退出共享')}</Text>
        </View>
      </SettingsCard>
    </>
  );
}

export default createPage({
  pageKey: pageKey('device_setting'),
  createStyles,
  workflowStoreOptionsFactory,
  // `Settings` is rendered from inside the callback, so it gets a device and a membership that are
  // there and reads `device_member.data` without a check.
  render: (page) => (
    <DevicePage
      title={page.t('设备设置')}
      barColor={colors.page}
      state={page.state}
      onRetry={page.bind('EmptyView1:onClick:onShow:')}
    >
      {(device, device_member) => <Settings page={page} device={device} device_member={device_member} />}
    </DevicePage>
  ),
});
