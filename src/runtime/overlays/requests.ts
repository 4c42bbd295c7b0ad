import { type ReactNode } from 'react';

import { globalEvents } from '#/kit/events';
import { type Stop } from '#/platform/types';

/**
 * How code asks the overlays above all pages. Nothing is imported here but the event bus, so that the page-API
 * functions and the overlays themselves can both stand on it.
 */
export interface DialogRequest {
  title?: string;
  content?: string;
  showCancel?: boolean;
  cancelText?: string;
  confirmText?: string;
  /** "wechat" asks for the app's own dialog instead of the phone's. */
  styleType?: string;
  /** "dark", or else the light theme. */
  styleTheme?: string;
  /** Style entries that take the place of the theme's entries of the same name. */
  styleThemeStyles?: DialogStyles;
  /** Accepted, and without effect on the app's own dialog. */
  confirmColor?: string;
  cancelColor?: string;
  render?: DialogRender;
}

export type DialogStyles = Record<string, object>;

export interface DialogAnswer {
  errMsg: string;
  confirm: boolean;
  cancel: boolean;
}

/** Renders the content of a dialog, and calls one of the two handlers once. */
export type DialogRender = (context: DialogRenderContext) => ReactNode;
export interface DialogRenderContext {
  /** With its texts, also those that the request left open, in the user's language. */
  showModalOption: DialogRequest;
  styles: DialogStyles;
  handleConfirm: () => void;
  handleCancel: () => void;
}

export interface ShareTarget {
  type: string;
  name: string;
  /** "custom": the sheet only answers. */
  handler?: string;
}

export interface ShareRequest {
  message?: string;
  description?: string;
  url?: string;
  image?: string;
  list?: ShareTarget[];
}

export interface ShareAnswer extends DialogAnswer {
  item?: ShareTarget;
}

/** One request waits at a time, and each settles exactly once: replaced, hidden or unseen, it counts as cancelled. */
function createRequests<Options, Answer extends DialogAnswer>(event: string, errMsg: string) {
  let overlays = 0;
  let latest = 0;
  const cancel = () => globalEvents.emit(`${event}.cancel`);

  function show(visible: boolean, options?: Options): Promise<Answer> {
    cancel();
    if (visible) latest += 1;
    const answer = new Promise<Answer>((resolve) => {
      const settle = (confirm: boolean, item?: unknown) => {
        stops.forEach((stop) => stop());
        resolve({ errMsg, ...(item ? { item } : {}), confirm, cancel: !confirm } as Answer);
      };
      const stops = [
        globalEvents.on(`${event}.confirm`, (item?: unknown) => settle(true, item)),
        globalEvents.on(`${event}.cancel`, () => settle(false)),
      ];
    });
    globalEvents.emit(`${event}.show`, visible, options);
    if (!visible || !overlays) cancel();
    return answer;
  }

  return {
    show,
    /** Number of the latest request; they rise with time. */
    latest: () => latest,
    /** The overlay hears of requests from here. A request still waiting when it goes counts as cancelled. */
    serve(listener: (options: Options | null) => void): Stop {
      overlays += 1;
      const stop = globalEvents.on(`${event}.show`, (visible: boolean, options?: Options) =>
        listener(visible ? (options ?? ({} as Options)) : null),
      );
      return () => {
        stop();
        overlays -= 1;
        cancel();
      };
    },
    confirm: (item?: unknown) => globalEvents.emit(`${event}.confirm`, item),
    cancel,
  };
}

export const dialogs = createRequests<DialogRequest, DialogAnswer>('useCustomShowModal', 'showModal:ok');
export const shares = createRequests<ShareRequest, ShareAnswer>('useSystemShare', 'showSystemShare:ok');

export const showCustomShowModal = dialogs.show;
export const openSystemShare = shares.show;

let defaultRender: DialogRender | undefined;
export const getDefaultCustomRender = () => defaultRender;
/** The look of every dialog that brings none of its own. */
export function setDefaultCustomRender(render: DialogRender): void {
  defaultRender = render;
}

export const LOADING_EVENT = 'useLoadingSibling.enable';
export const showLoadingSibling = (text = '') => globalEvents.emit(LOADING_EVENT, true, text);
export const hideLoadingSibling = () => globalEvents.emit(LOADING_EVENT, false, '');

export const PREVIEW_EVENT = 'usePreviewImage.show';
export const showPreviewImageSibling = (urls: string[], current: string) =>
  globalEvents.emit(PREVIEW_EVENT, urls, current);

export function previewImage({ urls = [], current = '' }: { urls?: string[]; current?: string }) {
  console.log('previewImage', urls, current);
  showPreviewImageSibling(urls, current);
  return { errMsg: 'previewImage:ok' };
}

/** A playing video as the inline player hands it over to the full-screen overlay. */
export interface VideoHandover {
  /** Stored key or address. */
  src: string;
  /** The sender's clock when it read the position, in milliseconds. */
  timestamp: number;
  /** Milliseconds into the video. */
  currentPosition: number;
  /** Keeps the overlay's player loaded and in step, so that full screen starts at once. */
  warm: boolean;
  visible: boolean;
}

export const VIDEO_EVENT = 'useVideoPlayerSibling.show';
export const showVideoPlayerSibling = (video: VideoHandover) => globalEvents.emit(VIDEO_EVENT, video);

/** Sent when the user leaves full screen: `src`, `currentPosition`, `warm`, and `visible` false. */
export const USE_VIDEOPLAYERSIBLING_EVENT_CLOSE = 'useVideoPlayerSibling.close';
