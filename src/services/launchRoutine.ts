import { settings } from '#/config/settings';
import { wechat } from '#/platform/wechat';

import { sendAnalyticsEventStart } from './analytics';
import { launch } from './launch';
import { setupAliyunPush } from './push';

type LaunchFunction = () => Promise<boolean>;

const RETRY_PAUSE_MS = 1000;
const MAX_RETRIES = 10;

export async function setUpWeChat(): Promise<void> {
  const { wechatAppId, wechatUniversalLink } = settings;
  console.log(`WeChat.registerApp appid=${wechatAppId} universalLinks=${wechatUniversalLink}`);
  if (!wechatUniversalLink.startsWith('http')) return;
  try {
    await wechat.register(wechatAppId, wechatUniversalLink);
    console.log('WeChat.registerApp success');
  } catch (error) {
    console.log('WeChat.registerApp', error);
  }
}

/** Launches after the first one, such as that of a new sign-in, offer no update and are no start of the app. */
let hasStarted = false;

/** One attempt to launch: the server, then WeChat, beacon and push. False when it failed. */
export async function launchApp(): Promise<boolean> {
  const start = Date.now();
  console.log('launchApp: start');
  try {
    await launch({ checkUpdate: !hasStarted });
    await setUpWeChat();
    if (!hasStarted) sendAnalyticsEventStart();
    hasStarted = true;
    void setupAliyunPush();
    console.log(`launchApp: success took:${Date.now() - start}ms`);
    return true;
  } catch (error) {
    console.log('launchApp: error', error);
    return false;
  }
}

let isRunning = false;

/** Launches, trying again each second. False when another call is at it; rejects with what to tell the user. */
export async function forceLaunchApp(): Promise<boolean> {
  if (isRunning) return false;
  isRunning = true;
  try {
    for (let failures = 1; !(await launchApp()); failures++) {
      await new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE_MS));
      console.log(`launchApp: retry count ${failures}`);
      if (failures > MAX_RETRIES) throw new Error('请授予网络权限或者检查网络连接');
    }
    return true;
  } finally {
    isRunning = false;
  }
}

let launchSlot: LaunchFunction | undefined;

/** Says what pages start when they ask for the launch. */
export function setLaunchAppCallback(callback: LaunchFunction): void {
  launchSlot = callback;
}

/** Resolves with false until there is something to start. */
export const callLaunchSlot = async () => (launchSlot ? launchSlot() : false);
