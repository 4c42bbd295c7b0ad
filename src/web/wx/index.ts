import { asyncGetRootUrl, asyncSetRootUrl } from '#/config/app';
import { pageApi } from '#/runtime/api';
import { showModal } from '#/runtime/api/dialogs';
import { getStorage, multiGetStorage, setStorage } from '#/runtime/api/storage';
import { appOperations, callOperation, getAppUser } from '#/runtime/appOperations';
import { type DialogRequest } from '#/runtime/overlays/requests';
import { resetLogin } from '#/services/launch';

import { ModalManager } from '../overlays/ModalManager';
import { deviceOperations } from './deviceOperations';
import { executeScript } from './executeScript';
import { locationOperations } from './locationOperations';
import { storageOperations } from './storageOperations';
import { type Callbacks, WxMimic } from './WxMimic';

/** Operations of mini programs that phones have no use for: a page may call them, and nothing happens. */
const nothing = () => {};

const getRootConfig = () => ({ rootUrl: asyncGetRootUrl() });

/** Everything that a web page can call by name. */
const operations = {
  ...appOperations,
  ...deviceOperations,
  ...locationOperations,
  ...storageOperations,

  /** A promise in place of the callbacks, which are called all the same. */
  asPromise: (operation: (option: Callbacks) => void, option: Callbacks = {}) =>
    new Promise<object>((resolve, reject) =>
      operation({
        ...option,
        success(answer) {
          option.success?.(answer);
          resolve(answer);
        },
        fail(answer) {
          option.fail?.(answer);
          // As the operation has it, its name and the reason in `errMsg`.
          reject(answer);
        },
      }),
    ),

  /** What generated pages call on their context. Its storage is theirs, not that of the web pages. */
  callLumRuntime: ({ apiName, option }: { apiName: string; option?: unknown }) =>
    callOperation(pageApi, apiName, option),
  lumGetStorage: ({ key }: { key: string }) => getStorage(key),
  async lumSetStorage({ key, value }: { key: string; value: unknown }) {
    await setStorage(key, value);
  },
  multiGetStorage: async ({ keys = [] }: { keys?: string[] }) => (keys.length ? multiGetStorage(keys) : []),

  getAppUser: () =>
    getAppUser({
      keepsKnown: true,
      explain: (reason) => (reason ? `授权失败$ ${reason}` : '授权失败'),
    }),
  getRootConfig,
  /** Another server knows neither this installation nor its user. */
  setRootConfig({ rootUrl }: { rootUrl?: string }) {
    if (rootUrl && rootUrl !== asyncGetRootUrl()) {
      asyncSetRootUrl(rootUrl);
      resetLogin();
    }
    return getRootConfig();
  },
  executeScript: (option: { script: string; params?: unknown }) => executeScript(option, wx),

  showToast: WxMimic.impl('showToast', ModalManager.showToast),
  hideToast: WxMimic.impl('hideToast', ModalManager.hideToast),
  showLoading: WxMimic.impl('showLoading', ModalManager.showLoading),
  hideLoading: WxMimic.impl('hideLoading', ModalManager.hideLoading),
  async showModal({ success, complete, ...request }: DialogRequest & Callbacks) {
    const answer = await showModal(request);
    success?.(answer);
    complete?.(answer);
  },

  startListernHost: nothing,
  showActionSheet: nothing,
  openLocation: nothing,
  chooseLocation: nothing,
  chooseVide: nothing,
  chooseMedia: nothing,
  saveVideoToPhotoAlbum: nothing,
  createVideoContext: nothing,
};

/** The mini-program interface of web pages. */
export const wx = {
  ...operations,

  /** Resolves with what the operation returns. */
  call: (name: string, option?: unknown) => callOperation(operations, name, option || {}),

  /** For operations that answer by callbacks: `answer` hears of success and of failure. */
  callFromWebview(name: string, option: object | undefined, answer: (answer: object) => void): void {
    callOperation(operations, name, { ...option, success: answer, fail: answer }).catch((error) =>
      console.error('callFromWebview', name, error),
    );
  },
};
