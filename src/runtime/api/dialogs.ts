import { toast, type ToastHandle } from '#/kit/toast';
import { showAlert } from '#/services/alerts';
import { translateNow } from '#/services/translations';

import {
  type DialogAnswer,
  type DialogRequest,
  hideLoadingSibling,
  openSystemShare,
  type ShareRequest,
  showCustomShowModal,
  showLoadingSibling,
} from '../overlays/requests';
import { ok, type PageApiResult } from './result';

const TOAST_MS = 1500;
const LOADING_MS = 60_000;
/** Distance from the top edge, and from the bottom edge. */
const TOAST_TOP = 100;
const TOAST_BOTTOM = -150;

export function alert(title: string, message = ''): void {
  showAlert(title, message);
}

/** The app's own dialog for the style type "wechat", the phone's for all others. */
export function showModal(request: DialogRequest): Promise<DialogAnswer> {
  if (request.styleType === 'wechat') return showCustomShowModal(true, request);
  const { title = '', content = '', showCancel = true, cancelText = '取消', confirmText = '确认' } = request;
  return new Promise((resolve) => {
    const settle = (confirm: boolean) => () => resolve({ ...ok('showModal'), confirm, cancel: !confirm });
    showAlert(
      title,
      content,
      [
        ...(showCancel ? [{ text: cancelText, style: 'cancel' as const, onPress: settle(false) }] : []),
        { text: confirmText, style: 'default', onPress: settle(true) },
      ],
      { cancelable: true, onDismiss: settle(false) },
    );
  });
}

/** For `showModal`: a dialog in the app's own look, with one button. */
export const notice = (title: string, content = '', confirmText = '确定'): DialogRequest => ({
  title,
  content,
  showCancel: false,
  confirmText,
  styleType: 'wechat',
});

/** The latest toast of these functions: they hide none that others have shown. */
let latestToast: ToastHandle | undefined;

export interface ToastRequest {
  title: string;
  /** "center", "top"; anything else is near the bottom. */
  position?: string;
  duration?: number;
}

export function showToast({ title, position = 'center', duration = TOAST_MS }: ToastRequest): PageApiResult {
  const offset = position === 'top' ? TOAST_TOP : TOAST_BOTTOM;
  latestToast = toast.show(translateNow(title), {
    duration,
    position: position === 'center' ? 'center' : offset,
  });
  return ok('showToast');
}

export function hideToast(): PageApiResult {
  if (latestToast) toast.hide(latestToast);
  return ok('hideToast');
}

/** With a mask it holds every touch back; without one it is a long toast. */
export async function showLoading({ title = '', mask = false }: { title?: string; mask?: boolean } = {}) {
  if (mask) showLoadingSibling(translateNow(title));
  else showToast({ title: title || '加载中...', duration: LOADING_MS });
  return ok('showLoading');
}

export function hideLoading(): PageApiResult {
  hideToast();
  hideLoadingSibling();
  return ok('hideLoading');
}

export const showSystemShare = (request: ShareRequest) => openSystemShare(true, request);
