/*
 * Runs the whole scan against a fake server and checks what was bound, what the user was told and
 * how many devices may still be bound. The scan helper sets up the page, shows it, presses the
 * button once and returns the outcome. Cases that must bind nothing share one table.
 */
import { OFFLINE } from '#/services/api';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * Free by default; a test overrides fields to put it in stock.
 */
const device = (data: object = {}) => ({
  uuid: 'feeder',
  data: { device_id: 'KSO01F0001', service_agency_uuid: null, ...data },
});

/** What comes of a scan. With `isLost` the server binds the device, and its answer never arrives. */
async function scan(result: string | undefined, found: unknown[], isLost = false) {
  // The count left is worked out from this list, so one binding turns 5 into 4 at the next load.
  const bound: unknown[] = [];
  fakeServer(
    cloudFunctions({
      'service_agency.get': () => ({
        member: {},
        service_agency: { uuid: 'shop', data: { can_bind_count: 5 - bound.length } },
      }),
      'auto_group_device.list': () => ({ objects: found }),
      'service_agency.bind_device': (kwargs) => {
        // Recorded before the throw, so a lost answer still leaves the device bound.
        bound.push(kwargs);
        if (isLost) throw new TypeError('Failed to fetch');
      },
    }),
  );
  const page = fakePage(workflowStoreOptionsFactory);
  // Takes the place of the camera; an undefined result is a scanner closed without a code.
  page.context.scanCode = async () => ({ errMsg: '', result });
  await page.show();
  await page.run('func1');
  return { ...page, bound };
}

it('takes a free device into stock once that was confirmed', async () => {
  const { bound, messages, state } = await scan('KSO01F0001', [device()]);
  expect(bound).toEqual([{ device_uuid: 'feeder', service_agency_uuid: 'shop' }]);
  expect(messages).toEqual(['识别到设备ID[KSO01F0001], 是否确认绑定?', '绑定成功']);
  expect(state.service_agency?.data.can_bind_count).toBe(4);
});

it('shows how many are left also when the answer got lost', async () => {
  const { messages, state } = await scan('KSO01F0001', [device()], true);
  // The user hears of the lost connection, while the count below shows that the binding went
  // through.
  expect(messages.at(-1)).toBe(OFFLINE);
  expect(state.service_agency?.data.can_bind_count).toBe(4);
});

// Each row holds the name of the case, the scanned text, the devices found and the messages
// expected.
it.each<[string, string | undefined, unknown[], string[]]>([
  ['a scanner that was left', undefined, [], []],
  ['a code of something else', 'https://example.com', [], ['当前扫码内容未能匹配任何设备']],
  [
    'a device in stock',
    'KSO01F0001',
    [
      device({
        service_agency_uuid: 'other',
        service_agency_uuid__toone: { data: { name: '安心宠物' } },
        bind_sa_datetime: '2023-03-17T09:05:41.000',
        bind_sa_member_uuid__toone: { data: { nickname: '小林' } },
      }),
    ],
    ['绑定失败\n当前设备已绑定服务商:[安心宠物],\n绑定时间:2023-03-17 09:05,\n操作人员[小林]'],
  ],
])('leaves everything as it is after %s', async (_, result, found, told) => {
  const { bound, messages } = await scan(result, found);
  expect([bound, messages]).toEqual([[], told]);
});
