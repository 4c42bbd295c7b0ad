import { type DeviceApi } from './types';

/** What browsers call the systems that they run on, each with its version where they tell. */
const systems: [name: string, pattern: RegExp][] = [
  ['Android', /Android ?([\d.]*)/],
  ['iOS', /(?:iPhone )?OS ([\d_]+) like Mac/],
  ['Mac OS', /Mac OS X ([\d_.]+)/],
  ['Windows', /Windows NT ([\d.]+)/],
  ['Linux', /Linux()/],
];

function system(): { osName: string; osVersion: string } {
  for (const [osName, pattern] of systems) {
    const found = pattern.exec(navigator.userAgent);
    if (found) return { osName, osVersion: found[1]!.replaceAll('_', '.') };
  }
  return { osName: '', osVersion: '' };
}

/** A browser tells little of the phone. */
export const device: DeviceApi = {
  info: () => ({
    isDevice: true,
    brand: null,
    manufacturer: null,
    modelName: null,
    modelId: null,
    designName: null,
    productName: null,
    deviceYearClass: null,
    totalMemory: null,
    supportedCpuArchitectures: null,
    ...system(),
    osBuildId: null,
    osInternalBuildId: null,
    osBuildFingerprint: null,
    platformApiLevel: null,
    deviceName: null,
  }),
};
