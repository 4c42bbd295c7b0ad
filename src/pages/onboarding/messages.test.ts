import { type AppConfig, type Device, type DeviceMember } from '#/records';

import { bindingOf, bluetoothMessage, hotspotRequest } from './messages';

const binding = bindingOf({
  config: { data: { mqtt_base_url: 'wss://broker.test/mqtt' } } as AppConfig,
  device: { data: { device_id: 'KSO01F0001' } } as Device,
  device_member: { uuid: 'm1', data: { siteuser_id: 7 } } as DeviceMember,
});

it('writes to a feeder in the order that it reads, Chinese as UTF-8', () => {
  const text = new TextDecoder().decode(bluetoothMessage(binding, '我的"家"', 'a\\b'));
  expect(text.replace(/"seq":"[\da-z]+"/, '"seq":"…"')).toBe(
    '{"action":"wifiNetworkConfigure","seq":"…","qos":1,"data":{"deviceID":"KSO01F0001","mobileUuid":"m1",' +
      '"serviceUrls":"broker.test:1883","userId":"7","wifiSsid":"我的\\"家\\"","wifiPwd":"a\\\\b","wifiSecurity":2}}',
  );
});

it('gives each request to a hotspot a mark of its own', () => {
  const [first, second] = [1, 2].map(() => JSON.parse(hotspotRequest(binding, '家', 'p')) as { seq: string });
  expect(Object.keys(first!)).toEqual(
    'wifiSsid wifiPwd seq deviceID mobileUuid serviceUrls userId'.split(' '),
  );
  expect(first!.seq).not.toBe(second!.seq);
});
