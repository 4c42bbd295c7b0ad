import { Fragment } from 'react';

import { floating } from '#/kit/floating';

import { type DialogProps, Loading, Modal, Share, type ShareProps, Toast } from './parts';
import { hideOverlay, showOverlay, useModals } from './stack';

const OverlayLayer = () => useModals().map(({ id, modal }) => <Fragment key={id}>{modal.node}</Fragment>);

// From the first web page on, above all screens and their headers.
floating.show(<OverlayLayer />);

/** What web pages show above the app. */
export const ModalManager = {
  showLoading({ title = '', mask = false }: Partial<{ title: string; mask: boolean }> = {}): void {
    const node = <Loading title={title} mask={mask} hide={ModalManager.hideLoading} />;
    showOverlay({ type: 'loading', timeout: 0, node });
  },
  hideLoading: () => hideOverlay({ type: 'loading', all: true }),

  showToast({
    title = '',
    mask = false,
    icon = 'success',
    duration = 1000,
  }: Partial<{ title: string; mask: boolean; icon: string; duration: number }> = {}): void {
    const node = <Toast title={title} mask={mask} icon={icon} hide={ModalManager.hideToast} />;
    showOverlay({ type: 'toast', timeout: duration, node });
  },
  hideToast: () => hideOverlay({ type: 'toast' }),

  showModal({
    title = '',
    content = '',
    confirmText = '确定',
    confirmColor = '#576B95',
    cancelText = '取消',
    cancelColor = '#000000',
    onConfirm,
    onCancel,
  }: Partial<DialogProps> = {}): void {
    const answer = (tell?: () => void) => () => {
      ModalManager.hideModal();
      tell?.();
    };
    const texts = { title, content, confirmText, confirmColor, cancelText, cancelColor };
    const node = <Modal {...texts} onConfirm={answer(onConfirm)} onCancel={answer(onCancel)} />;
    showOverlay({ type: 'modal', timeout: 0, node });
  },
  hideModal: () => hideOverlay({ type: 'modal', all: true }),

  showShare({
    items = [],
    title = '分享到',
    content = '',
    onSelect = () => {},
  }: Partial<Omit<ShareProps, 'hide'>> = {}): void {
    const node = (
      <Share
        title={title}
        content={content}
        items={items}
        onSelect={onSelect}
        hide={ModalManager.hideShare}
      />
    );
    showOverlay({ type: 'share', timeout: 0, node });
  },
  hideShare: () => hideOverlay({ type: 'share', all: true }),
};
