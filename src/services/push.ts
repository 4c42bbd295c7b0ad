/*
 * Connects the phone to the push service and passes its events on to the app. Loading the module
 * attaches the listeners, so they are in place before `setupAliyunPush` connects. That function
 * shares one connection attempt among its callers, then starts `register` in the background for an
 * installation not handled yet. `register` stores the device id, reports it to the server and ends
 * with the permission.
 */
import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { globalEvents } from '#/kit/events';
import { push } from '#/platform/push';
import { syncStore } from '#/platform/syncStore';
import { type PushEvent } from '#/platform/types';

import { Api } from './api';
import { getInstallation } from './stored';

const TAG = '[AliyunPush]';

const eventTexts: Record<PushEvent, string> = {
  notification: '收到通知回调:addNotificationCallback',
  notificationInApp: '应用处于前台时通知到达回调:addNotificationReceivedInApp',
  message: '收到消息的回调:addMessageCallback',
  opened: '从通知栏打开通知的扩展处理:addNotificationOpenedCallback',
  removed: '通知删除回调:addNotificationRemovedCallback',
  clickedWithoutAction: '无动作通知点击回调:addNotificationClickedWithNoAction',
  channelOpened: '通道打开回调:addChannelOpenCallback',
};

console.log(TAG, 'pushSound:skip');
// Each event gets a logging listener here; those added below for 'notification' and 'opened' run
// besides it.
for (const [event, text] of Object.entries(eventTexts)) {
  push.on(event as PushEvent, (payload) => console.log(TAG, text, payload));
}

push.on('notification', ({ extra }) => {
  if (typeof extra !== 'string') return;
  try {
    JSON.parse(extra);
  } catch (error) {
    console.log('getExtraData:error', error);
  }
});

// Pages know notifications by the events of another push service.
push.on('notification', (payload) =>
  globalEvents.emit('XgPush.addOnReceiveNotificationResponseListener', payload),
);
push.on('opened', (payload) => globalEvents.emit('XgPush.addXgPushClickActionListener', payload));

export const AliyunPushModule = push;
export const checkNotificationsPermission = () => push.permission.status();
export const requestNotificationsPermission = (options: string[]) => push.permission.request(options);
export const openNotificationsSettings = () => push.permission.openSettings();

/** Tells the server where to reach this phone, and asks for the permission to show what arrives. */
async function register(): Promise<void> {
  const deviceId = await push.deviceId();
  console.log('AliyunPush deviceId:', deviceId);
  // Without a device id there is nothing to report, and the permission is not asked for either.
  if (!deviceId) return;
  // `getReleaseInfo` reads the id from this key.
  syncStore.set(MMKV_KEYS_APP.aliyunDeviceID, deviceId);
  const { data } = await Api.fetch('post/zolapp/register_push', { aliyun_deviceid: deviceId });
  console.log('阿里云推送服务注册成功回调:response', data);
  console.log('初始化第三方厂商通道', await push.initThirdPush());
  const { status } = await checkNotificationsPermission();
  // Asks for a state such as 'denied', but neither when permission is granted nor when it is
  // blocked.
  if (status !== 'granted' && status !== 'blocked') {
    console.log('自动申请权限', await requestNotificationsPermission([]));
  }
}

/**
 * Turns each failure of `init`, a code other than '10000' or a rejection, into false.
 * `setupAliyunPush` awaits the result outside any catch and relies on this to keep its promise of
 * not rejecting.
 */
async function connect(): Promise<boolean> {
  push.setLogging(true);
  try {
    const { code, errorMsg } = await push.init();
    if (code === '10000') {
      console.log('setupAliyunPush: android success');
      return true;
    }
    console.log('setupAliyunPush: android error: ', errorMsg);
  } catch (error) {
    console.log('setupAliyunPush: error: ', error);
  }
  return false;
}

let connecting: Promise<boolean> | undefined;
/** The installation that the server reaches on this phone. */
let registered: string | undefined;

/** Connects the app to the push service, once a run, and once for each installation. Never rejects. */
export async function setupAliyunPush(): Promise<void> {
  // The promise itself is kept, not its result, so calls that come while connecting wait for the
  // same attempt. A false result also stays for the rest of the run.
  const isConnected = await (connecting ??= connect());
  const installation = getInstallation()?.installation_id;
  // Both sides are undefined while no installation is stored and none was registered, so nothing
  // is sent then. After `phone-1`, a change to `phone-2` gets past this check.
  if (!isConnected || registered === installation) return;
  // Set before the request starts, so that a second call meanwhile does not send it again. It
  // stays set when `register` fails; the error is just logged.
  registered = installation;
  register().catch((error) => console.log('setupAliyunPush: error: ', error));
}
