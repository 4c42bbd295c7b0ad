import { NativeEventEmitter, NativeModules } from 'react-native';

import { settings } from '#/config/settings';
import { type Stop } from '#/platform/types';

/** Modules that only a native build of the building platform has; where one is missing, its calls reject. */
type NativeOperation = (...values: unknown[]) => Promise<unknown>;
const nativeModules = NativeModules as Record<string, Record<string, NativeOperation> | undefined>;

async function call(module: string, operation: string, ...values: unknown[]): Promise<unknown> {
  const run = nativeModules[module]?.[operation];
  if (!run) throw new Error(`This phone has no ${module}.${operation}.`);
  return run(...values);
}

function listen(module: string, event: string, listener: (event: unknown) => void): { remove: Stop } {
  return new NativeEventEmitter(nativeModules[module] as never).addListener(event, listener);
}

export const Corbell = nativeModules.Corbell ?? null;

const PRIVACY_TITLE = '温馨提示';
const PRIVACY_BODY = `
使用地图导航前，请您仔细阅读、充分理解并同意《隐私政策》。
1.为向您提供交易相关的基本功能，我们会收集、使用必要的信息；
2.基于您的明示授权，我们可能会获取您的位置（为您提供附近的商品、店铺及优惠资讯等），您有权拒绝或取消授权；
3.我们会采取业界先进的安全措施保护您的信息安全；
4.未经您同意，我们不会从第三方处获取、共享或向其提供您的信息。
`;

export const CorbellAmap = {
  amapShowRouteActivity: (...values: unknown[]) => call('CorbellAmap', 'amapShowRouteActivity', ...values),
  amapPrivacyCompliance: (title = PRIVACY_TITLE, body = PRIVACY_BODY) =>
    call('CorbellAmap', 'amapPrivacyCompliance', title, body),
};

type AdCallback = (report: { type: string; event: unknown }) => void;

/** An advertisement is over after this time, whatever it has reported. */
const AD_MS = 180_000;

function followAd(module: string, events: string[], callback?: AdCallback): Stop {
  const subscriptions = events.map((type) =>
    listen(module, type, (event) => {
      console.log('callbackWrap:', type, event);
      callback?.({ type, event: event ?? null });
    }),
  );
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

interface AdRequest {
  appId?: string;
  placementId?: string;
  androidPlacementId?: string;
  callback?: AdCallback;
}

const REWARD_EVENTS = [
  'onAdLoaded',
  'onAdError',
  'onVideoLoaded',
  'onAdVisible',
  'onAdExposed',
  'onAdClosed',
  'onAdClicked',
  'onAdRewarded',
  'onVideoFinished',
];

export const CorbellGDT = {
  initWithAppId: (appId: string) => call('CorbellGDT', 'initWithAppId', appId),
  initAd: (placementId: string) => call('CorbellGDT', 'initAd', placementId),
  loadAd: () => call('CorbellGDT', 'loadAd'),
  showAd: () => call('CorbellGDT', 'showAd'),
  addEventListener: (event: string, listener: (event: unknown) => void) =>
    listen('CorbellGDT', event, listener),

  async showRewardVideoAd({ appId, placementId, callback }: AdRequest = {}): Promise<true> {
    const stop = followAd('CorbellGDT', REWARD_EVENTS, (report) => {
      callback?.(report);
      if (report.type === 'onAdLoaded') CorbellGDT.showAd().catch((error) => console.error('showAd', error));
      if (report.type === 'onAdClosed') stop();
    });
    try {
      await CorbellGDT.initWithAppId(appId || settings.adAppId);
      await CorbellGDT.initAd(placementId || settings.adRewardVideoId);
      await CorbellGDT.loadAd();
      return true;
    } finally {
      setTimeout(stop, AD_MS);
    }
  },
};

const SPLASH_MODULE = 'GDTSplashModule';
const SPLASH_EVENTS = [
  'onADPresent',
  'onADClicked',
  'onADTick',
  'onADExposure',
  'onADLoaded',
  'onADDismissed',
  'onNoAD',
];

export const CorbellGDTSplash = {
  initWithAppId() {},
  loadAd() {},
  showAd() {},
  addEventListener: (event: string, listener: (event: unknown) => void) =>
    listen(SPLASH_MODULE, event, listener),

  async showSplashAd({ androidPlacementId, callback }: AdRequest = {}): Promise<true> {
    const stop = followAd(SPLASH_MODULE, SPLASH_EVENTS, callback);
    try {
      const answer = await call(SPLASH_MODULE, 'showSplashAd', androidPlacementId || settings.adSplashId);
      console.log('showSplashAd:', answer);
      return true;
    } finally {
      setTimeout(stop, AD_MS);
    }
  },
};
