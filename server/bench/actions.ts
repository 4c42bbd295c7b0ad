import { type PermissionGroup } from '#/platform/permissionGroups';
import { type NetworkType } from '#/platform/types';

/** What can be done to a phone of the bench, by hand or by a call; each with its fields. */
export interface PhoneActions {
  look: object;
  press: { key: 'back' | 'home' | 'return' };
  set: Partial<PhoneSettings & { permissions: Permissions }>;
  notify: PushMessage;
  /** Holds a QR code before the camera; an empty one takes it away. */
  hold: { code: string };
  /** What becomes of the notification on the screen. */
  notification: { action: 'open' | 'clear' };
  /** Presses a button of the sheet that is open, by its words. */
  answer: { button: string };
}
export type PhoneAction = keyof PhoneActions;

/** What the user has decided about the app. */
type Permissions = Partial<Record<PermissionGroup, 'granted' | 'denied'>>;

export interface PhoneSettings {
  network: NetworkType;
  /** Wi-Fi network that the phone is on while `network` is "wifi"; "kr_…" is the hotspot of a feeder. */
  ssid: string;
  bluetooth: boolean;
  wechat: boolean;
  alipay: boolean;
  /** Who is signed in to the phone's WeChat: an `openid`. */
  wechatUser: string;
}

export interface PushMessage {
  title: string;
  content: string;
  /** Page link that a tap opens. */
  link?: string;
  /** Address of a video that comes with it. */
  video?: string;
}

/** A phone as its user sees it. */
export interface PhoneView extends PhoneSettings {
  phone: string;
  app: 'active' | 'background' | 'closed';
  permissions: Permissions;
  orientation: 'portrait' | 'landscape';
  statusBar: { content: 'dark' | 'light'; color: string; hidden: boolean };
  sheet: { title: string; text: string; buttons: string[] } | null;
  notification: { title: string; content: string } | null;
}

/** One action on its way to an open page, which answers it under its number. */
export type Order = {
  [Action in PhoneAction]: { id: string; action: Action; fields: PhoneActions[Action] };
}[PhoneAction];
export type OrderAnswer = { view: PhoneView } | { refusal: string };
