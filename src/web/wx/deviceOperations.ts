import { androidPermissions } from '#/platform/androidPermissions';
import { audio } from '#/platform/audio';
import { statusBar } from '#/platform/statusBar';
import { type Rationale } from '#/platform/types';
import { removeTabBarBadge, setTabBarBadge } from '#/runtime/api/navigator';

import { androidPermissionNames } from './androidPermissionNames';
import { AudioContext } from './AudioContext';
import { callPackagePrinter } from './printer';
import { tcpOperations } from './tcp';
import { type Callbacks, WxMimic } from './WxMimic';

const SOUND_MS = 60_000;

/** What web pages reach of the phone, and generated pages don't. */
export const deviceOperations = {
  ...tcpOperations,
  callPackagePrinter,

  async requestAndroidPermission({ permission, options }: { permission: string; options?: Rationale }) {
    if (!androidPermissionNames.includes(permission)) throw new Error('无效的权限');
    return { granted: (await androidPermissions.request([permission], options))[permission] };
  },

  async playAudio({ url, timeout = SOUND_MS }: { url: string; timeout?: number }) {
    const sound = audio.start(url);
    await sound.started.finally(() => setTimeout(sound.release, timeout));
  },
  createAudioContext() {
    console.warn('[deprecated] createAudioContext');
    return new AudioContext();
  },
  createInnerAudioContext: () => new AudioContext(),
  setInnerAudioOption: WxMimic.impl(
    'setInnerAudioOption',
    ({ obeyMuteSwitch = true }: { obeyMuteSwitch?: boolean }) => {
      AudioContext.OPTION.obeyMuteSwitch = obeyMuteSwitch;
    },
  ),
  getAvailableAudioSource: (option?: Callbacks) =>
    WxMimic.success('getAvailableAudioSource', option, { audioSources: ['auto'] }),
  stopVoice: WxMimic.deprecate('stopVoice'),
  playVoice: WxMimic.deprecate('playVoice'),
  pauseVoice: WxMimic.deprecate('pauseVoice'),

  async StatusBarSetHidden(isHidden: unknown) {
    statusBar.setHidden(isHidden === true);
  },
  setTabBarBadge,
  removeTabBarBadge,
};
