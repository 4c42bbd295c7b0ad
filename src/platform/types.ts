/**
 * What each device facility offers. A facility is a file for the phone (`clipboard.ts`) and one for the browser
 * (`clipboard.web.ts`), both of its type here; one file where a library serves both.
 * No facility reports a success without having done its work: what this phone can't do is rejected or told as refused.
 */

/** Ends a subscription. */
export type Stop = () => void;

/** Settings and sign-in records: texts under text keys, written at once. */
export interface SyncStoreApi {
  getString(key: string): string | undefined;
  set(key: string, value: string): void;
  delete(key: string): void;
  getAllKeys(): string[];
}

export interface AsyncStoreApi {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<readonly string[]>;
  multiGet(keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]>;
  multiRemove(keys: readonly string[]): Promise<void>;
}

/** Those of the web pages that the app shows. */
export interface CookiesApi {
  clear(): void;
}

export interface ClipboardApi {
  getText(): Promise<string>;
  /** Rejects when the clipboard did not take the text. */
  setText(text: string): Promise<void>;
}

export type NetworkType = 'wifi' | 'cellular' | 'none';
export interface NetworkApi {
  isConnected(): Promise<boolean>;
  type(): Promise<NetworkType>;
  onChange(listener: (type: NetworkType) => void): Stop;
}

export type AppStateName = 'active' | 'background' | 'inactive';
export interface AppStateApi {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): Stop;
}

export interface OrientationApi {
  /** "default" lets the phone decide again. */
  lock(orientation: 'portrait' | 'landscape' | 'default'): Promise<void>;
}

export interface StatusBarApi {
  /** Dark or light signs, and the colour behind them. */
  set(content: 'dark' | 'light', backgroundColor: string): void;
  setHidden(hidden: boolean): void;
}

export interface NavigationBarApi {
  setColor(color: string): void;
  setTranslucent(): void;
  setHidden(hidden: boolean): void;
}

/** Space that the phone's own bars take at the start of the app. */
export interface InsetsApi {
  initial(): { top: number; bottom: number; left: number; right: number };
}

/** Size of the app's window, in screen units. A keyboard over it does not change it. */
export type WindowSize = () => { width: number; height: number };

export interface KeepAwakeApi {
  activate(): Promise<void>;
  deactivate(): Promise<void>;
}

export interface SplashApi {
  hold(): void;
  hide(): void;
}

export interface FilesApi {
  /** Folder of the app's own files, ending in "/". */
  documentDirectory: string;
  exists(uri: string): Promise<boolean>;
  readText(uri: string): Promise<string>;
  writeText(uri: string, text: string): Promise<void>;
  remove(uri: string): Promise<void>;
  /** Rejects for an answer outside 2xx, and leaves no file then. Resolves with the address of the file. */
  download(
    url: string,
    uri: string,
    onProgress?: (written: number, expected: number) => void,
  ): Promise<string>;
  /** Deletes all of them, and the pictures that the phone has kept from the server. */
  clear(): Promise<void>;
  /** An address that a picture, player or upload can read. */
  toLoadable(uri: string): Promise<string>;
}

export type PermissionStatus = 'undetermined' | 'granted' | 'denied';
export interface PermissionApi {
  status(): Promise<PermissionStatus>;
  request(): Promise<PermissionStatus>;
}

export interface PhotoLibraryApi extends PermissionApi {
  /** Puts a local file into the album; resolves once it is there. */
  save(uri: string, album: string): Promise<void>;
}

export interface PickedFile {
  uri: string;
  name?: string | null;
  /** A picture was asked for, and this can't be shown as one. */
  isNoPicture?: boolean;
}
export interface PickOptions {
  media: 'images' | 'videos' | 'all';
  allowsEditing?: boolean;
  aspect?: [number, number];
  multiple?: boolean;
  limit?: number;
}
export interface ImagePickerApi {
  libraryPermission: PermissionApi;
  cameraPermission: PermissionApi;
  /** Empty when the user chose nothing. */
  fromLibrary(options: PickOptions): Promise<PickedFile[]>;
  fromCamera(options: PickOptions): Promise<PickedFile[]>;
}
/** The kinds of code that the app reads. */
export type CodeKind = 'qr' | 'pdf417';
export interface ScannedCode {
  type: string;
  data: string;
}
/** A view that fills its parent with what the camera sees. */
export interface CodeCameraProps {
  kinds: readonly CodeKind[];
  isTorchOn: boolean;
  /** Called for each code in view, again and again; without it the camera reads nothing. */
  onCode?: (code: ScannedCode) => void;
  /** Tells what is missing, and null once nothing is. */
  onTrouble: (trouble: CameraTrouble | null) => void;
}
/** No camera, or one that another app holds; or what reads the codes could not be fetched. */
export type CameraTrouble = 'camera' | 'reader';

export interface DocumentPickerApi {
  pick(options: { types?: string[]; multiple?: boolean }): Promise<PickedFile[]>;
}

export interface AlertButton {
  text: string;
  style?: 'cancel' | 'default';
  onPress?: () => void;
}
/** The phone's own dialog. */
export interface AlertApi {
  show(
    title: string,
    message: string,
    buttons?: AlertButton[],
    options?: { cancelable?: boolean; onDismiss?: () => void },
  ): void;
}

export interface BackKeyApi {
  /** The latest listener is asked first; one that returns true ends the press. */
  onPress(listener: () => boolean): Stop;
}

export interface AndroidPermissionsApi {
  /** Asks nobody. */
  isGranted(name: string): Promise<boolean>;
  /** "granted" or the system's word for the refusal, by permission name. */
  request(names: string[], rationale?: Rationale): Promise<Record<string, string>>;
}
export interface Rationale {
  title: string;
  message: string;
  buttonNegative?: string;
  buttonPositive: string;
}

/** What pages decide by when Android's versions differ. */
export interface AndroidVersion {
  OS: 'android';
  /** API level. */
  Version: number;
  constants: { Release: string };
}

export interface OpenerApi {
  /** Hands an address to whatever app serves it: browser, dialler, mail. */
  openUrl(url: string): Promise<void>;
  /** Opens a page over the app, with a way back into it. */
  openBrowser(url: string): Promise<void>;
  shareText(message: string, url?: string): Promise<void>;
}

export interface DocumentViewerApi {
  /**
   * Shows a file of the phone, or one from the web, in the app that reads its kind. In the browser a tab may only
   * open during a tap: call it before anything is awaited.
   */
  open(address: string): Promise<void>;
}

export interface AppApi {
  exit(): void;
}

export interface DeviceInfo {
  isDevice: boolean;
  brand: string | null;
  manufacturer: string | null;
  modelName: string | null;
  modelId: string | null;
  designName: string | null;
  productName: string | null;
  deviceYearClass: number | null;
  totalMemory: number | null;
  supportedCpuArchitectures: string[] | null;
  osName: string | null;
  osVersion: string | null;
  osBuildId: string | null;
  osInternalBuildId: string | null;
  osBuildFingerprint: string | null;
  platformApiLevel: number | null;
  deviceName: string | null;
}
export interface DeviceApi {
  /** Exactly the fields of DeviceInfo, in their order. */
  info(): DeviceInfo;
}

export interface Position {
  latitude: number;
  longitude: number;
  accuracy: number | null;
  altitude: number | null;
  altitudeAccuracy: number | null;
  heading: number | null;
  speed: number | null;
}
export interface LocationApi extends PermissionApi {
  /** While the phone's location service is off, Android hides networks and feeders too. */
  isOn(): Promise<boolean>;
  /** As exactly as the phone can tell, or as fast. */
  currentPosition(isExact?: boolean): Promise<Position>;
  /** Where the phone was last, as far as it still knows. */
  lastPosition(): Promise<Position | null>;
  /** Tells every few seconds where the phone is now. */
  follow(listener: (position: Position) => void): Promise<Stop>;
  /** The same, also while the app is in the background. */
  followInBackground(listener: (places: { coords: Position; timestamp: number }[]) => unknown): Promise<Stop>;
}

export type SpeechEvent = 'start' | 'finish' | 'cancel';
export interface SpeechApi {
  /** Resolves once the words are on their way. Rejects with `code` "no_engine" when the phone can't speak. */
  speak(text: string, options?: object): Promise<void>;
  onEvent(listener: (event: SpeechEvent) => void): Stop;
  stop(): Promise<void>;
  voices(): Promise<unknown[]>;
}

export interface Sound {
  /** Resolves once it can be heard; rejects when it can't be. */
  started: Promise<void>;
  play(): void;
  stop(): void;
  release(): void;
}
export interface Recording {
  /** Resolves with the address of the file. */
  stop(): Promise<string>;
}
export interface AudioApi {
  /** A sound from an address, started at once; `onEnd` when it has been heard to its end. */
  start(url: string, onEnd?: () => void): Sound;
  /** "undetermined" as long as the user can be asked. */
  microphone: PermissionApi;
  /** Hands on what the microphone hears, as 16-bit samples, until it is stopped. Rejects without the permission. */
  capture(
    format: { sampleRate: number; channels: number },
    onSound: (pcm: Uint8Array<ArrayBuffer>) => void,
  ): Promise<Stop>;
  /** Records into a file. Rejects without the permission. */
  record(): Promise<Recording>;
}

/** Android tells about networks only to apps that may know where the phone is. */
export interface WifiApi {
  /** Rejects when the phone is on no network. */
  currentSsid(): Promise<string>;
  join(ssid: string, password: string, isWep: boolean): Promise<void>;
  /** One name can stand there several times. */
  nearby(): Promise<{ SSID: string; level: number }[]>;
  /** Sends requests over the Wi-Fi network also when it has no internet, as the hotspot of a device. */
  whileOnWifi<Result>(request: () => Promise<Result>): Promise<Result>;
}

export type TcpEvent = 'connect' | 'data' | 'error' | 'close';
/** A plain connection to another machine, such as a device on the home network. */
export interface TcpApi {
  /** Returns before the connection is made; the listener hears how it goes. */
  connect(
    options: { host: string; port: number },
    listener: (event: TcpEvent, value?: unknown) => void,
  ): TcpConnection;
}
export interface TcpConnection {
  write(data: string | Uint8Array, encoding?: string): void;
  destroy(): void;
}

/** Bluetooth Low Energy: finding devices, and talking to one of them. */
export interface BluetoothApi {
  /** Tells whether Bluetooth is on: soon, and at each change. */
  onPower(listener: (isOn: boolean) => void): Stop;
  /** Tells of each advertisement until it is stopped, so of a device again and again. Rejects while Bluetooth is off. */
  scan(onFound: (device: BluetoothDevice) => void): Promise<Stop>;
  /** Resolves once the device has told what it can do. */
  connect(id: string): Promise<BluetoothConnection>;
}
export interface BluetoothDevice {
  id: string;
  /** Empty for a device that tells none. */
  name: string;
}
/** One of the values of a device that bytes are written to, or come from. */
export interface Characteristic {
  service: string;
  id: string;
  /** Takes writes that the device acknowledges. */
  canWrite: boolean;
  canNotify: boolean;
}
export interface BluetoothConnection {
  characteristics: Characteristic[];
  /** Resolves once the device has acknowledged it: all at once, or in pieces of at most so many bytes. */
  write(to: Characteristic, bytes: Uint8Array, pieceSize?: number): Promise<void>;
  onNotify(from: Characteristic, listener: (bytes: Uint8Array) => void): Promise<Stop>;
  onDisconnect(listener: () => void): Stop;
  disconnect(): Promise<void>;
}

/** A client of an MQTT broker, over a websocket. */
export interface MqttApi {
  /** Rejects when the broker has not answered within three seconds. */
  connect(url: string, clientId: string): Promise<MqttConnection>;
}
export interface MqttConnection {
  publish(topic: string, message: string): Promise<void>;
  /** Also called after `disconnect`. */
  onLost(listener: () => void): Stop;
  disconnect(): Promise<void>;
}

export interface WechatApi {
  register(appId: string, universalLink: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  /** Rejects when the user refuses or WeChat is absent. */
  authorize(scope: string): Promise<{ code?: string }>;
  shareWebpage(options: {
    title: string;
    description: string;
    thumbImageUrl: string;
    webpageUrl: string;
    scene: number;
  }): Promise<unknown>;
  pay(order: object): Promise<unknown>;
  openCustomerServiceChat(...values: unknown[]): Promise<unknown>;
}
export interface AlipayApi {
  pay(order: string): Promise<unknown>;
}

export type PushEvent =
  | 'notification'
  | 'notificationInApp'
  | 'message'
  | 'opened'
  | 'removed'
  | 'clickedWithoutAction'
  | 'channelOpened';
export interface PushApi {
  /** `code` "10000" means ready. */
  init(): Promise<{ code: string; errorMsg?: string }>;
  deviceId(): Promise<string>;
  initThirdPush(): Promise<unknown>;
  setLogging(on: boolean): void;
  on(event: PushEvent, listener: (payload: Record<string, unknown>) => void): Stop;
  permission: {
    status(): Promise<{ status: 'granted' | 'blocked' | 'denied' | 'unavailable' }>;
    request(options: string[]): Promise<{ status: string }>;
    openSettings(): Promise<void>;
  };
}

export interface FileTransferApi {
  /** A part of a multipart form made from a local file. */
  appendFile(form: FormData, name: string, file: { uri: string; name: string; type: string }): Promise<void>;
}
