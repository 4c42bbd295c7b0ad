import { type ReactNode, useSyncExternalStore } from 'react';

import { globalEvents } from '#/kit/events';

export const EVENT_SH0W_MODAL = 'EVENT_SH0W_MODAL';
export const EVENT_H1DE_MODAL = 'EVENT_H1DE_MODAL';

export type OverlayType = 'loading' | 'toast' | 'modal' | 'share';

export interface Overlay {
  node: ReactNode;
  type: OverlayType;
  /** Milliseconds; 0: it stays until it is hidden. */
  timeout: number;
}

interface StackEntry {
  id: number;
  modal: Overlay;
}

type HideRequest = { id: number } | { type: OverlayType; all?: boolean };

let lastId = 0;

export const showOverlay = (modal: Overlay) =>
  globalEvents.emit(EVENT_SH0W_MODAL, { id: ++lastId, modal } satisfies StackEntry);
export const hideOverlay = (request: HideRequest) => globalEvents.emit(EVENT_H1DE_MODAL, request);

/** The last one is on top; a share sheet is above all others. */
let stack: readonly StackEntry[] = [];
const readers = new Set<() => void>();

function change(next: readonly StackEntry[]): void {
  stack = next;
  readers.forEach((read) => read());
}

globalEvents.on(EVENT_SH0W_MODAL, (entry: StackEntry) => {
  const { type, timeout } = entry.modal;
  const shares = stack.filter(({ modal }) => modal.type === 'share');
  const others = stack.filter(({ modal }) => modal.type !== 'share');
  change(type === 'share' ? [...others, entry] : [...others, entry, ...shares]);
  if (timeout) setTimeout(() => hideOverlay({ id: entry.id }), timeout);
});

globalEvents.on(EVENT_H1DE_MODAL, (request: HideRequest) => {
  const isMeant = ({ id, modal }: StackEntry) =>
    'id' in request ? id === request.id : modal.type === request.type;
  const newest = stack.findLast(isMeant);
  const isAll = 'all' in request && request.all;
  change(stack.filter((entry) => (isAll ? !isMeant(entry) : entry !== newest)));
});

/** Ends what has no time of its own: nobody else does for a page that has gone, and a mask takes every touch. */
export const hideEndless = () => change(stack.filter(({ modal }) => modal.timeout));

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useModals = () => useSyncExternalStore(subscribe, () => stack);
