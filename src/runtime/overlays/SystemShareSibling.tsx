/*
 * Shows the share sheet for a request from `shares`, reports the choice or the cancel back, and
 * carries out the built-in ways of sharing. The request is the state of the outer component, and
 * the sheet is mounted just while there is one, so its fade, cover and back key begin and end with
 * it. A choice first closes the sheet and informs the requester; then `share` does the work,
 * unless the target is marked as custom.
 */
import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { qstoreState } from '#/config/app';
import { useCover } from '#/kit/cover';
import { PivoracImage, Text, View } from '#/kit/elements';
import { qiniu } from '#/kit/formatters';
import { useInsets } from '#/kit/insets';
import { type Pm, useResizeContext } from '#/kit/resize';
import { opener } from '#/platform/opener';
import { useCtrans } from '#/services/translations';

import { handleCopy } from '../api/clipboard';
import { showToast } from '../api/dialogs';
import { saveImageToPhotosAlbum } from '../api/files';
import { shareToWechat } from '../api/share';
import { type ShareRequest, shares, type ShareTarget } from './requests';
import { useBackKey } from './useBackKey';
import { useFade } from './useFade';

const FADE_MS = 150;

const site = qstoreState.company.url;
/**
 * Fills in for fields that a request leaves out. There is no default for the image or the
 * description.
 */
const defaults: ShareRequest = { message: `Quorvia 开发平台 ${site}`, url: site };

const defaultTargets: ShareTarget[] = [
  { type: 'wechat', name: '微信' },
  { type: 'moments', name: '朋友圈' },
  { type: 'favorites', name: '微信收藏' },
  { type: 'copylink', name: '复制链接' },
  { type: 'browser', name: '浏览器打开' },
  { type: 'album', name: '保存到相册' },
  { type: 'more', name: '更多' },
];

/**
 * Keyed by target type. An entry with a plate gets a colored disc and the larger icon; one without
 * keeps the white disc and the smaller icon.
 */
const icons: Record<string, { file: string; plate?: string }> = {
  wechat: { file: 'wechat.svg', plate: '#07c160' },
  moments: { file: 'moments.svg', plate: '#67ce25' },
  favorites: { file: 'favorites.svg', plate: '#3db2ef' },
  copylink: { file: 'copy-link.svg' },
  browser: { file: 'browser.svg' },
  album: { file: 'album.svg' },
  more: { file: 'more.svg' },
};

/**
 * The order matters: the index is sent as the scene, so wechat is 0, moments 1 and favorites 2.
 */
const wechatScenes = ['wechat', 'moments', 'favorites'];

/**
 * At most one branch runs, as the types exclude each other. When the data a type needs is missing,
 * it ends without doing anything; failures of the awaited calls go to the caller.
 */
async function share(type: string, request: ShareRequest): Promise<void> {
  // A field that the request names with the value undefined overrides the default in the spread
  // and ends up as an empty text. To get the default, the field must be absent.
  const { message = '', description = '', url = '', image = '' } = { ...defaults, ...request };
  if (type === 'more') await opener.shareText(message, url);
  // The link is preferred; the message is copied when the link is empty.
  if (type === 'copylink' && (url || message)) await handleCopy(url || message);
  if (type === 'browser' && url) await opener.openUrl(url);
  if (type === 'album' && image) {
    // The outcome is read from errMsg, and both results are told to the user.
    const { errMsg } = await saveImageToPhotosAlbum({ filePath: image });
    showToast({ title: errMsg === 'saveImageToPhotosAlbum:ok' ? '保存成功' : '保存失败' });
  }
  if (wechatScenes.includes(type) && image && message && url) {
    await shareToWechat('shareWebpage', {
      title: message,
      description,
      thumbImageUrl: qiniu(image),
      webpageUrl: url,
      scene: wechatScenes.indexOf(type),
    });
  }
}

/** The sheet from which the user chooses where to share. */
export function SystemShareSibling() {
  const [request, setRequest] = useState<ShareRequest | null>(null);
  useLayoutEffect(() => shares.serve(setRequest), []);
  if (!request) return null;

  // Used by the mask, the close button and the back key, so the requester hears of a cancel
  // whichever way the sheet is left.
  const close = () => {
    setRequest(null);
    shares.cancel();
  };
  const choose = (target: ShareTarget) => {
    setRequest(null);
    shares.confirm(target);
    // The requester has received the target through confirm and does the sharing itself.
    if (target.handler === 'custom') return;
    // `request` is still the one this render was made with, although the state has just been
    // cleared. Failures are logged for any target, but shown to the user for the WeChat ones
    // alone.
    share(target.type, request).catch((error) => {
      console.log('share', target.type, error);
      if (wechatScenes.includes(target.type) && error instanceof Error) showToast({ title: error.message });
    });
  };
  return (
    <ShareSheet
      targets={request.list?.length ? request.list : defaultTargets}
      onChoose={choose}
      onClose={close}
    />
  );
}

interface ShareSheetProps {
  targets: ShareTarget[];
  onChoose: (target: ShareTarget) => void;
  onClose: () => void;
}

function ShareSheet({ targets, onChoose, onClose }: ShareSheetProps) {
  const { t } = useCtrans();
  const { pm } = useResizeContext();
  // Constant true, here and for the cover, because this component exists just while the sheet is
  // open.
  const opacity = useFade(true, FADE_MS);
  const layer = useCover(true);
  useBackKey(() => {
    onClose();
    return true;
  });
  // Made anew on each render, since the sizes depend on `pm` from the resize context.
  const s = createStyles(pm);
  return (
    <Animated.View ref={layer} role="dialog" style={[s.sheet, { opacity }]}>
      <View accessibilityRole="none" style={s.mask} onClick={onClose} />
      <View style={s.panel}>
        <View style={s.head}>
          <Text style={s.title}>{t('分享')}</Text>
          <View style={s.close} accessibilityRole="button" accessibilityLabel={t('关闭')} onClick={onClose}>
            <PivoracImage src="close.svg" style={s.closeIcon} />
          </View>
        </View>
        <View style={s.grid}>
          {targets.map((target, index) => {
            // A request may bring types of its own. Those without an entry get an empty object
            // here, hence the white disc and no icon file.
            const { file, plate } = icons[target.type] ?? {};
            return (
              <View key={index} style={s.cell} accessibilityRole="button" onClick={() => onChoose(target)}>
                <View style={[s.plate, plate && { backgroundColor: plate }]}>
                  <PivoracImage src={file} style={plate ? s.brandIcon : s.icon} />
                </View>
                <Text style={s.name}>{t(target.name)}</Text>
              </View>
            );
          })}
        </View>
        <View style={{ height: useInsets().bottom }} />
      </View>
    </Animated.View>
  );
}

const createStyles = (pm: Pm) =>
  StyleSheet.create({
    sheet: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
    mask: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.75)' },
    panel: { borderTopLeftRadius: pm(10), borderTopRightRadius: pm(10), backgroundColor: '#f2f2f2' },
    head: { flexDirection: 'row', justifyContent: 'space-between' },
    title: { padding: pm(15), fontSize: pm(12), fontWeight: 'bold' },
    close: { padding: pm(15) },
    closeIcon: { width: pm(14), height: pm(14) },
    grid: { flexDirection: 'row', flexWrap: 'wrap', padding: pm(10), rowGap: pm(10) },
    cell: { width: pm(64), minHeight: pm(64), alignItems: 'center' },
    plate: {
      width: pm(40),
      height: pm(40),
      marginBottom: pm(5),
      borderRadius: pm(20),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: '#FFF',
    },
    brandIcon: { width: pm(24), height: pm(24) },
    icon: { width: pm(20), height: pm(20) },
    name: { color: '#666', fontSize: pm(9), textAlign: 'center' },
  });
