import { type DeviceMember } from '#/records';
import { publishDeviceMembers } from '#/runtime/devices';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const device = (uuid: string) => ({ uuid, data: { device_id: `KSO${uuid}`, device_uuid: uuid } });

/** The server with a plan and these devices, or with none to tell of; returns what was ordered. */
function serve(devices: string[] | null, answer: object = { order: { uuid: 'o' } }) {
  const ordered: unknown[] = [];
  fakeServer(
    cloudFunctions({
      'auto_group_product.list': () => ({ objects: [{ uuid: 'p', data: { price: 1990 } }] }),
      'member.get_create_member': () => ({ object: { uuid: 'm' } }),
      'device_member.list': () =>
        devices ? { objects: devices.map(device) } : { status: 'error', message: '请稍后再试' },
      'order.vip_submit': (kwargs) => {
        ordered.push(kwargs);
        return answer;
      },
    }),
  );
  return ordered;
}

it('orders the plan for the chosen device, also after a look elsewhere, and goes on to pay', async () => {
  const ordered = serve(['1', '2']);
  const { context, show, run, state, opened } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  expect(state.device_member_uuid).toBe('1');
  context.store.commit('setState', { 'state.device_member_uuid': '2' });
  await show('active');
  await Promise.all([run('func2'), run('func2')]);
  expect(ordered).toEqual([{ product_uuid: 'p', device_member_uuid: '2' }]);
  expect(opened).toEqual(['app_kestrino-payment?uuid=o']);
});

it('calls devices by their names, and by their numbers where these are equal', async () => {
  const named = (uuid: string, name: string) =>
    ({ data: { device_uuid: uuid, device_uuid__toone: { data: { name } } } }) as DeviceMember;
  publishDeviceMembers([named('1', '客厅'), named('2', '书房'), named('3', '客厅')]);
  serve(['1', '2', '3', '4']);
  const { show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  expect(state.device_members.map(({ label }) => label)).toEqual(['客厅 KSO1', '书房', '客厅 KSO3', 'KSO4']);
  publishDeviceMembers(null);
});

it('leaves whoever went back while the order was made where they are', async () => {
  serve(['1']);
  const { context, show, run, opened } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  const ordering = run('func2');
  context.isInFront = () => false;
  await ordering;
  expect(opened).toEqual([]);
});

it.each([
  ['who has no device', [], '请先添加设备后，再购买会员吧~'],
  ['whom the server refuses', ['1'], '会员套餐不存在'],
])('tells %s why there is nothing to pay', async (_, devices, message) => {
  serve(devices, { status: 'error', message });
  const { show, run, opened, messages } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  await run('func2');
  expect(messages).toEqual([message]);
  expect(opened).toEqual([]);
});

it('forgets a device that is no longer there', async () => {
  serve(['1', '2']);
  const { show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  serve([]);
  await show('focus');
  expect(state).toMatchObject({ device_members: [], device_member_uuid: null });
});

it('does not take devices that could not be loaded for none', async () => {
  serve(null);
  const { show, run, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'p' });
  await show();
  expect(state).toMatchObject({ data: null, failure: '请稍后再试' });
  serve(['1']);
  await run('func1');
  expect(state).toMatchObject({ data: { uuid: 'p' }, device_member_uuid: '1' });
});
