/**
 * In the browser the app runs in a phone drawn by the bench page around it. The two talk by window messages:
 * the app tells what a real app would ask of its phone, the bench answers for the phone and its other apps.
 * Without a bench around it the app gets by on what the browser itself offers.
 */
import { type PermissionGroup } from './permissionGroups';
import { type BluetoothDevice, type Characteristic, type NetworkType } from './types';

export interface PhoneState {
  network: NetworkType;
  /** Name of the Wi-Fi network that the phone knows, and is on while `network` is "wifi". */
  ssid: string;
  bluetooth: boolean;
  /** Whether the simulated WeChat and Alipay are on this phone. */
  wechat: boolean;
  alipay: boolean;
  insets: { top: number; bottom: number };
  position: { latitude: number; longitude: number };
}

/**
 * What other apps or the system ask the user for the app, in a sheet over the phone's screen: the question, and
 * the answer it gets. There is no answer when the sheet is closed without one.
 */
export interface Sheets {
  /** The phone keeps the answer, too. */
  permission: { question: { group: PermissionGroup }; answer: boolean };
  /** The phone's share dialog. */
  share: { question: { message: string; url?: string }; answer: true };
  /** An address for another app: dialler, mail, browser. */
  open: { question: { url: string }; answer: true };
  /** A page over the app. */
  browser: { question: { url: string }; answer: true };
  'wechat-authorize': { question: { scope: string }; answer: { code: string } };
  'wechat-share': { question: { title: string; url: string; scene: number }; answer: true };
  'wechat-chat': { question: { values: unknown[] }; answer: true };
  'wechat-pay': { question: { order: unknown }; answer: true };
  'alipay-pay': { question: { order: unknown }; answer: true };
}
export type SheetKind = keyof Sheets;
export type Ask = { [Kind in SheetKind]: { kind: Kind; question: Sheets[Kind]['question'] } }[SheetKind];

/** What the phone's own parts do for the app, without a word to its user: what is asked for, and the result. */
export interface Requests {
  'wifi-scan': { values: object; result: { SSID: string; level: number }[] };
  'wifi-join': { values: { ssid: string; password: string }; result: void };
  'bluetooth-scan': { values: object; result: BluetoothDevice[] };
  'bluetooth-connect': { values: { id: string }; result: Characteristic[] };
  /** The result is what the device sends in return, if anything. */
  'bluetooth-write': {
    values: { id: string; characteristic: string; bytes: Uint8Array };
    result: Uint8Array | undefined;
  };
}
export type RequestKind = keyof Requests;
export type Request = {
  [Kind in RequestKind]: { kind: Kind; values: Requests[Kind]['values'] };
}[RequestKind];

/** A notification of the push service, with what its sender attached for the app. */
export interface Notification {
  title: string;
  content: string;
  /** Sender's fields as JSON text. */
  extra: string;
  /** A tap opens this page link. */
  customData?: { lumhref: string };
  info?: { customMessage: string };
}

export type FromApp =
  | { type: 'hello' }
  | { type: 'status-bar'; content: 'dark' | 'light'; color: string }
  | { type: 'status-bar-hidden'; hidden: boolean }
  | { type: 'orientation'; value: 'portrait' | 'landscape' | 'default' }
  | { type: 'splash'; shown: boolean }
  /** The back key was pressed on the app's first page. */
  | { type: 'leave' }
  | { type: 'exit' }
  /** The app's page in the phone's settings, with its permissions. */
  | { type: 'open-settings' }
  | ({ type: 'ask'; id: number } & Ask)
  | ({ type: 'request'; id: number } & Request);

export type FromBench =
  | { type: 'state'; state: PhoneState }
  | { type: 'app-state'; value: 'active' | 'background' }
  | { type: 'back' }
  | { type: 'push'; event: 'notification' | 'opened'; payload: Notification }
  /** `answer` is absent when the sheet was closed without one. */
  | { type: 'answer'; id: number; answer?: unknown }
  /** A request that failed. */
  | { type: 'failure'; id: number; message: string };

/** Marks the messages of both sides among everything else that arrives at a window. */
export const BENCH_CHANNEL = 'drowsel-bench';

/** The window's name carries the phone's state, which the app needs before any message can arrive. */
export const windowNameOf = (state: PhoneState) => `${BENCH_CHANNEL}:${JSON.stringify(state)}`;

export function stateOfWindowName(name: string): PhoneState | undefined {
  const prefix = `${BENCH_CHANNEL}:`;
  return name.startsWith(prefix) ? (JSON.parse(name.slice(prefix.length)) as PhoneState) : undefined;
}
