/*
 * Takes a scanned device into the agency's stock. The scanned text is looked up as a device id; an
 * unknown or already held device ends in an alert, and a free one is bound after the user
 * confirms. The agency is loaded when the page is shown and again after the binding request, which
 * brings the count left up to date.
 */
import { type StockDevice } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';

import { agencyState, type AgencyState, needAgency, showAgency } from '../agency';

/** That it is in stock already, with whom, since when, and who scanned it. */
function holderOf({ data }: StockDevice, t: (text: string) => string): string {
  const agency = data.service_agency_uuid__toone?.data.name;
  // Cut to the minute: 2023-03-17T09:05:41.000 becomes 2023-03-17 09:05.
  const since = data.bind_sa_datetime?.slice(0, 16).replace('T', ' ');
  const member = data.bind_sa_member_uuid__toone?.data.nickname;
  const lines = [
    t('绑定失败'),
    agency && `${t('当前设备已绑定服务商')}:[${t(agency)}],`,
    since && `${t('绑定时间')}:${since},`,
    member && `${t('操作人员')}[${member}]`,
  ];
  // A line whose value is missing drops out, so a device of which only the agency is known gives
  // two lines.
  return lines.filter(Boolean).join('\n');
}

export function workflowStoreOptionsFactory(context: PageContext<AgencyState>) {
  const { alert, checkNetStatus, reportRefusal, request, singleFlight, toast, withLoading } =
    pageActions(context);

  const isSignedIn = signInGate(context);

  async function onShow(_: StoreAction<AgencyState>, payload: ShowPayload) {
    if (await isSignedIn(payload)) await showAgency(context);
  }

  // One run covers everything from the camera to the reload, so a second press meanwhile does not
  // open another scan.
  const stockIn = singleFlight(async () => {
    const { result: scanned } = await context.scanCode({ onlyFromCamera: true, scanType: 'qrCode' });
    // A scanner that was closed gives no result and ends this without a message.
    if (!scanned || !(await checkNetStatus())) return;
    const found = await withLoading(() =>
      request('auto_group_device.list', {
        aggs: {},
        limit: 1,
        offset: 0,
        filters: { data__device_id: scanned },
        order_by: [],
      }),
    );
    if (reportRefusal(found)) return;
    const [device] = found.objects;
    if (!device) return alert('提示', '当前扫码内容未能匹配任何设备');
    // Checked before the question, so that the user is not asked to confirm a device that is
    // already held.
    if (device.data.service_agency_uuid) return alert('提示', holderOf(device, context.t));

    const { confirm } = await context.showModal({
      title: '提示',
      content: context.t('识别到设备ID[X], 是否确认绑定?').replace('X', device.data.device_id),
      cancelText: '取消',
      confirmText: '确定',
      styleType: 'wechat',
    });
    if (!confirm) return;
    // Asked for after consent; without an agency there is no uuid to bind the device to.
    const agency = await needAgency(context);
    if (!agency) return;
    const reply = await withLoading(() =>
      request('service_agency.bind_device', { device_uuid: device.uuid, service_agency_uuid: agency.uuid }),
    );
    if (!reportRefusal(reply)) toast('绑定成功');
    // Where the answer got lost, what is left tells whether it has worked.
    await showAgency(context);
  });

  return { actions: { onCreateState: agencyState, onShow, func1: stockIn } };
}
