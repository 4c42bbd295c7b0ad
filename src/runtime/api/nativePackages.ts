import {
  DeviceEventEmitter,
  Dimensions,
  Keyboard,
  NativeEventEmitter,
  NativeModules,
  PanResponder,
  Vibration,
} from 'react-native';

import { alert } from '#/platform/alert';
import { alipay } from '#/platform/alipay';
import { androidPermissions } from '#/platform/androidPermissions';
import { androidVersion } from '#/platform/androidVersion';
import { appState } from '#/platform/appState';
import { asyncStore } from '#/platform/asyncStore';
import { audio } from '#/platform/audio';
import { backKey } from '#/platform/backKey';
import { bluetooth } from '#/platform/bluetooth';
import { clipboard } from '#/platform/clipboard';
import { device } from '#/platform/device';
import { documentPicker } from '#/platform/documentPicker';
import { files } from '#/platform/files';
import { imagePicker } from '#/platform/imagePicker';
import { insets } from '#/platform/insets';
import { location } from '#/platform/location';
import { mqtt } from '#/platform/mqtt';
import { navigationBar } from '#/platform/navigationBar';
import { network } from '#/platform/network';
import { opener } from '#/platform/opener';
import { orientation } from '#/platform/orientation';
import { photoLibrary } from '#/platform/photoLibrary';
import { speech } from '#/platform/speech';
import { statusBar } from '#/platform/statusBar';
import { tcp } from '#/platform/tcp';
import { wechat } from '#/platform/wechat';
import { wifi } from '#/platform/wifi';
import * as pushPackage from '#/services/push';

import { Corbell, CorbellAmap, CorbellGDT, CorbellGDTSplash } from './nativeBridges';

/** The phone's facilities under the names by which pages ask for them; none is set up before somebody does. */
const nativePackages = {
  Alert: () => alert,
  Alipay: () => alipay,
  AliyunPushPackage: () => pushPackage,
  AppState: () => appState,
  AsyncStorage: () => asyncStore,
  Audio: () => audio,
  BackHandler: () => backKey,
  BleManager: () => bluetooth,
  bleManagerEmitter: () => bluetooth,
  BlePLX: () => bluetooth,
  Clipboard: () => clipboard,
  Corbell: () => Corbell,
  CorbellAmap: () => CorbellAmap,
  CorbellGDT: () => CorbellGDT,
  CorbellGDTSplash: () => CorbellGDTSplash,
  Device: () => device,
  DeviceEventEmitter: () => DeviceEventEmitter,
  Dimensions: () => Dimensions,
  DocumentPicker: () => documentPicker,
  ExtraDimensions: () => insets,
  FileSystem: () => files,
  Haptics: () => Vibration,
  ImagePicker: () => imagePicker,
  Keyboard: () => Keyboard,
  Linking: () => opener,
  LiveAudioStream: () => audio,
  Location: () => location,
  MediaLibrary: () => photoLibrary,
  MQTTInit: () => mqtt,
  NativeEventEmitter: () => NativeEventEmitter,
  NativeModules: () => NativeModules,
  NetInfo: () => network,
  PanResponder: () => PanResponder,
  PermissionsAndroid: () => androidPermissions,
  Platform: () => androidVersion,
  ScreenOrientation: () => orientation,
  Share: () => opener,
  StatusBar: () => statusBar,
  SystemNavigationBar: () => navigationBar,
  TcpSocket: () => tcp,
  TextDecoder: () => TextDecoder,
  TextEncoder: () => TextEncoder,
  Tts: () => speech,
  WeChat: () => wechat,
  WebBrowser: () => opener,
  WifiManager: () => wifi,
};
type NativePackages = typeof nativePackages;

/** Nothing for a name that this table does not hold. */
export function getNativePackage<Name extends keyof NativePackages>(
  name: Name,
): ReturnType<NativePackages[Name]>;
export function getNativePackage(name: string): unknown;
export function getNativePackage(name: string): unknown {
  return Object.hasOwn(nativePackages, name) ? nativePackages[name as keyof NativePackages]() : undefined;
}
