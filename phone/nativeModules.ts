/**
 * What a phone has beneath the app's JavaScript. All of it is there, allowed and silent; the libraries above it are the real
 * ones. One that is missing here shows as an error of the test.
 */
import { type SharedObject } from 'expo-modules-core';
import { WebSocket } from 'ws';

jest.mock('react-native-nitro-modules', () => ({}));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native/Libraries/PermissionsAndroid/NativePermissionsAndroid', () => ({
  __esModule: true,
  default: {
    checkPermission: async () => true,
    requestPermission: async () => 'granted',
    requestMultiplePermissions: async (names: string[]) =>
      Object.fromEntries(names.map((name) => [name, 'granted'])),
  },
}));

const nothing = async () => null;
const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true, expires: 'never' });

jest.requireMock('react-native/Libraries/AppState/AppState').default.currentState = 'active';
const { default: modules } = jest.requireMock('react-native/Libraries/BatchedBridge/NativeModules');
Object.assign(modules.Networking, { clearCookies() {} });
modules.WifiManager = {
  getCurrentWifiSSID: async () => 'home',
  loadWifiList: async () => [{ SSID: 'home' }],
};

const { expo } = globalThis as unknown as { expo: { modules: object; SharedObject: typeof SharedObject } };
class Player extends expo.SharedObject {
  play() {}
  pause() {}
}
Object.assign(expo.modules, {
  ExpoAudio: { AudioPlayer: Player, AudioRecorder: Player, AudioStream: Player },
  ExpoCamera: {},
  ExpoDocumentPicker: {},
  ExpoIntentLauncher: {},
  ExpoKeepAwake: { activate: nothing, deactivate: nothing },
  ExpoMediaLibraryNext: { Query: Player, Asset: Player, Album: Player },
  ExpoNavigationBar: { setStyle: nothing, setHidden: nothing },
  ExpoScreenOrientation: { lockAsync: nothing },
  ExpoSpeech: {},
  ExpoTaskManager: { addListener: nothing, removeListeners: nothing },
  ExpoVideo: { VideoPlayer: Player },
  ExponentImagePicker: { requestCameraPermissionsAsync: granted },
});
Object.assign(jest.requireActual('expo-location/mocks/ExpoLocation'), {
  hasServicesEnabledAsync: async () => true,
});

globalThis.WebSocket = class extends WebSocket {
  constructor(address: string) {
    super(address);
    // Else it throws what nobody listens to.
    this.on('error', () => {});
  }
} as unknown as typeof globalThis.WebSocket;
