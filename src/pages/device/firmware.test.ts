/*
 * Checks which program a device is offered, given the versions it runs and the part that is to be
 * updated first.
 */
import { type Device, type Firmware } from '#/records';

import { offeredFirmware } from './firmware';

const program = (ota_type: Firmware['data']['ota_type'], code: string) =>
  ({ data: { ota_type, code } }) as Firmware;

// V1.9.0 must count as older than V1.10.0, which a comparison as text would get wrong. When both
// parts are behind, '2' puts the main part first and '1' the MCU. A part with no known version is
// passed over, so 'V1.9.0' alone gets the main program even with '1'.
it.each([
  ['V1.9.0|V2.0.1', '2', 'V1.10.0'],
  ['V1.10.0|V2.0.1', '2', undefined],
  ['V1.11.0|V2.0.1', '2', undefined],
  ['V1.9.0|V2.0.0', '2', 'V1.10.0'],
  ['V1.9.0|V2.0.0', '1', 'V2.0.1'],
  ['V1.10.0|V2.0.0', '2', 'V2.0.1'],
  ['V1.9.0', '1', 'V1.10.0'],
  ['V1.10.0|', '2', undefined],
  ['', '2', undefined],
])('offers a device with %s, where "%s" comes first, %s', (version, firstUpdateType, offered) => {
  const newest = { mainVersion: program('main', 'V1.10.0'), mcuVersion: program('mcu', 'V2.0.1') };
  const device = { data: { version } } as Device;
  expect(offeredFirmware(device, { ...newest, firstUpdateType })?.data.code).toBe(offered);
});

// The field a program arrives in decides its part, not its own `ota_type`.
it.each(['all', undefined] as const)('knows by its place for which part a program of kind %s is', (kind) => {
  const newest = { mainVersion: program(kind, 'V1.10.0'), mcuVersion: program(kind, 'V2.0.1') };
  const offered = (version: string) => offeredFirmware({ data: { version } } as Device, newest)?.data.code;
  expect([offered('V1.9.0|V2.0.1'), offered('V1.10.0|V2.0.0'), offered('V1.10.0|V2.0.1')]).toEqual([
    'V1.10.0',
    'V2.0.1',
    undefined,
  ]);
});

it('offers nothing without a program for the main part', () => {
  const device = { data: { version: 'V1.9.0|V2.0.0' } } as Device;
  // The MCU is behind here, yet without a main program nothing is offered.
  expect(offeredFirmware(device, { mcuVersion: program('mcu', 'V2.0.1') })).toBeUndefined();
  expect(offeredFirmware(device, { mainVersion: program('main', 'V2.0.1') })?.data.code).toBe('V2.0.1');
});
