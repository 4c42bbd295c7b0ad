import { type ReactElement, type ReactNode, useContext, useDeferredValue, useRef } from 'react';

import { ErrorBoundary } from '#/kit/ErrorBoundary';
import { sandbox } from '#/kit/sandbox';

import { isSameDrawing } from './sameDrawing';
import { ScrollPlace } from './ScrollPlace';

export interface ViewIfProps {
  id: string;
  /** An expression over the page's state; false while it fails for want of data. */
  when: () => unknown;
  /** As a function it is only made while the condition holds, so it may read what the condition checked. */
  children?: ReactNode | (() => ReactNode);
}

export function ViewIf({ id, when, children }: ViewIfProps) {
  if (!sandbox(id, when)) return null;
  return typeof children === 'function' ? children() : children;
}

export interface ViewForProps<Item> {
  /** "ViewFor" and the list's number. */
  id: string;
  /** An expression over the page's state; an empty list while it fails for want of data. */
  each: () => readonly Item[] | null | undefined;
  /** Field by which a row is known. */
  keyField?: string;
  children: (item: Item, index: number) => ReactNode;
}

/** Rows that are rendered at once beyond those in view. */
const MARGIN = 15;

/**
 * One row for each item, without a box of its own. Of a long list only the rows that look different are rendered again;
 * a row with a function made on the spot always counts as different, one with handlers from `bind` does not. Those far
 * from view are rendered right after, when nothing more urgent is to do. One whose record lacks what it reads stays empty.
 */
export function ViewFor<Item>({ id, each, keyField = 'id', children }: ViewForProps<Item>) {
  const items = sandbox(id, each) ?? [];
  const place = useContext(ScrollPlace)?.current ?? { from: 0, to: 0 };
  const first = place.from * items.length - MARGIN;
  const last = place.to * items.length + MARGIN;

  const drawn = useRef(new Map<string, ReactElement>());
  const latest = new Map<string, ReactElement>();
  const rows = items.map((item, index) => {
    const value = (item as Record<string, unknown> | null)?.[keyField] ?? index;
    // Two items with one id are two rows all the same.
    const key = latest.has(String(value)) ? `${String(value)}#${index}` : String(value);
    const before = drawn.current.get(key);
    const row = <>{sandbox(id, () => children(item, index))}</>;
    const content = before && isSameDrawing(before, row) ? before : row;
    latest.set(key, content);
    return <Row key={`${id}:${key}`} isNear={index >= first && index <= last} content={content} />;
  });
  drawn.current = latest;
  return rows;
}

function Row({ isNear, content }: { isNear: boolean; content: ReactElement }) {
  const later = useDeferredValue(content, isNear ? content : null);
  return <ErrorBoundary fallback={EmptyRow}>{isNear ? content : later}</ErrorBoundary>;
}

const EmptyRow = () => null;
