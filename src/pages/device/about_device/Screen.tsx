import { MenuRow, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { dotted } from '../dotted';
import { workflowStoreOptionsFactory } from './actions';

/** A device that has no date of its own says 1970. */
const isKnown = (time: string) => Boolean(time) && !time.startsWith('1970');

export default createPage({
  pageKey: pageKey('about_device'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <DevicePage title={t('关于设备')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {({ created, data }) => (
        <SettingsCard>
          <MenuRow strong label={t('序列号')} value={data.device_id} arrow={false} />
          <MenuRow
            strong
            label={t('设备版本')}
            value={data.device_model_uuid__toone?.data.code}
            arrow={false}
          />
          <MenuRow
            strong
            label={t('设备日期')}
            value={isKnown(data.create_date) ? dotted(data.create_date) : t('暂无')}
            arrow={false}
          />
          <MenuRow strong label={t('首次激活时间')} value={dotted(created)} arrow={false} />
        </SettingsCard>
      )}
    </DevicePage>
  ),
});
