import { DeviceEventEmitter, NativeModules } from 'react-native';

import { CorbellAmap, CorbellGDT, CorbellGDTSplash } from './nativeBridges';
import { getNativePackage } from './nativePackages';

const modules = NativeModules as Record<string, unknown>;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  // Advertisements are heard for a while, also those that failed.
  jest.runOnlyPendingTimers();
  for (const name of ['CorbellAmap', 'CorbellGDT', 'GDTSplashModule']) delete modules[name];
  jest.useRealTimers();
});

it('offers facilities by name, and nothing for any other name', () => {
  expect(getNativePackage('AsyncStorage')).toBe(getNativePackage('AsyncStorage'));
  expect(getNativePackage('AsyncStorage')).toBeDefined();
  expect(getNativePackage('Corbell')).toBeNull();
  expect(getNativePackage('Notifications')).toBeUndefined();
  expect(getNativePackage('toString')).toBeUndefined();
});

it('fails where the phone lacks the module', async () => {
  await expect(CorbellAmap.amapPrivacyCompliance()).rejects.toThrow('CorbellAmap');
  await expect(CorbellGDT.showRewardVideoAd()).rejects.toThrow('CorbellGDT');
  await expect(CorbellGDTSplash.showSplashAd()).rejects.toThrow('GDTSplashModule');
});

it('asks for privacy consent with a text of its own unless it gets one', async () => {
  const amapPrivacyCompliance = jest.fn(async () => true);
  modules.CorbellAmap = { amapPrivacyCompliance };
  await CorbellAmap.amapPrivacyCompliance();
  await CorbellAmap.amapPrivacyCompliance('a', 'b');
  expect(amapPrivacyCompliance.mock.calls).toEqual([
    ['温馨提示', expect.stringContaining('《隐私政策》')],
    ['a', 'b'],
  ]);
});

it('shows a reward video once it has loaded, and hears of it until it is closed', async () => {
  const operations = {
    initWithAppId: jest.fn(),
    initAd: jest.fn(),
    loadAd: jest.fn(),
    showAd: jest.fn(async () => {}),
  };
  modules.CorbellGDT = operations;
  const callback = jest.fn();
  await expect(CorbellGDT.showRewardVideoAd({ appId: 'app', placementId: 'video', callback })).resolves.toBe(
    true,
  );
  expect(operations.initWithAppId).toHaveBeenCalledWith('app');
  expect(operations.initAd).toHaveBeenCalledWith('video');
  expect(operations.showAd).not.toHaveBeenCalled();
  ['onAdLoaded', 'onAdRewarded', 'onAdClosed', 'onAdClicked'].forEach((type) =>
    DeviceEventEmitter.emit(type, { type }),
  );
  expect(operations.showAd).toHaveBeenCalledTimes(1);
  expect(callback.mock.calls.map(([{ type }]) => type as string)).toEqual([
    'onAdLoaded',
    'onAdRewarded',
    'onAdClosed',
  ]);
});

it('hears of a splash for three minutes', async () => {
  modules.GDTSplashModule = { showSplashAd: async () => 'shown' };
  const callback = jest.fn();
  await CorbellGDTSplash.showSplashAd({ callback });
  DeviceEventEmitter.emit('onADPresent');
  jest.advanceTimersByTime(180_000);
  DeviceEventEmitter.emit('onADTick', { millisUntilFinished: 1 });
  expect(callback.mock.calls).toEqual([[{ type: 'onADPresent', event: null }]]);
});
