/*
 * Gathers functions of the API modules, the overlays, the account code and the services into one
 * object. It computes nothing: the keys are the names that pages and web pages call, so renaming
 * one breaks those callers, and a function such as `handleCopy` or `signOut` is not offered here
 * until it is listed. `accountChange` is imported from here and itself takes `setStorage` directly
 * from `./storage`; taking it from this index would close an import cycle.
 */
import { base64Decode, base64Encode, base64ToUint8Array, Uint8ArrayToBase64 } from '#/kit/base64';
import { getScreenInfo } from '#/kit/formatters';
import { getLang, getReleaseInfo, getSystemInfoSync } from '#/services/stored';
import { setLang } from '#/services/translations';
import { setGlobalUploadFile } from '#/services/uploads';

import { loginByToken } from '../accountChange';
import { previewImage } from '../overlays/requests';
import { getClipboardData, setClipboardData } from './clipboard';
import { alert, hideLoading, hideToast, showLoading, showModal, showSystemShare, showToast } from './dialogs';
import { downloadFile, saveImageToPhotosAlbum } from './files';
import { getLocation } from './location';
import { mixin } from './mixin';
import { getNativePackage } from './nativePackages';
import {
  hideQconsole,
  hideTabBar,
  removeTabBarBadge,
  setScreenOptionsMap,
  setTabBarBadge,
  setTabBarItem,
  setTabBarStyle,
  showQconsole,
  showTabBar,
} from './navigator';
import {
  clearStorage,
  getStorage,
  getStorageInfo,
  multiGetStorage,
  removeStorage,
  setStorage,
} from './storage';
import {
  asPromiseNoReject,
  CAF,
  clearLastHref,
  getLastHref,
  getLoginSiteuserId,
  getPlatformPx,
  launchApp,
  logout,
  makePhoneCall,
  openCustomerServiceChat,
  openURL,
  RAF,
  requestAndroidPermission,
  richtextToText,
  uploadFileToOSS,
} from './system';

/** What every page can call on its context; web pages reach the same functions by name. */
export const pageApi = {
  CAF,
  RAF,
  Uint8ArrayToBase64,
  alert,
  asPromiseNoReject,
  base64Decode,
  base64Encode,
  base64ToUint8Array,
  clearLastHref,
  clearStorage,
  downloadFile,
  getClipboardData,
  getLang,
  getLastHref,
  getLocation,
  getLoginSiteuserId,
  getNativePackage,
  getPlatformPx,
  getReleaseInfo,
  getScreenInfo,
  getStorage,
  getStorageInfo,
  getSystemInfoSync,
  hideLoading,
  hideQconsole,
  hideTabBar,
  hideToast,
  launchApp,
  loginByToken,
  logout,
  makePhoneCall,
  mixin,
  multiGetStorage,
  openCustomerServiceChat,
  openURL,
  previewImage,
  removeStorage,
  removeTabBarBadge,
  requestAndroidPermission,
  richtextToText,
  saveImageToPhotosAlbum,
  setClipboardData,
  setGlobalUploadFile,
  setLang,
  setScreenOptionsMap,
  setStorage,
  setTabBarBadge,
  setTabBarItem,
  setTabBarStyle,
  showLoading,
  showModal,
  showQconsole,
  showSystemShare,
  showTabBar,
  showToast,
  uploadFileToOSS,
};
/**
 * Derived from the object, so a new entry or a changed signature shows up in the type by itself
 * and the two can't drift apart.
 */
export type PageApi = typeof pageApi;
