import { Fragment, type ReactElement, type ReactNode, useRef } from 'react';

import { sandbox } from '#/kit/sandbox';

import { isSameDrawing } from './sameDrawing';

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

/**
 * One row for each item, without a box of its own. Of a long list only the rows that look different are drawn anew;
 * a row with a function made on the spot always counts as different, one with handlers from `bind` does not.
 */
export function ViewFor<Item>({ id, each, keyField = 'id', children }: ViewForProps<Item>) {
  const drawn = useRef(new Map<string, ReactElement>());
  const rows = (sandbox(id, each) ?? []).map((item, index) => {
    const key = `${id}:${String((item as Record<string, unknown>)[keyField] ?? index)}`;
    const row = <Fragment key={key}>{children(item, index)}</Fragment>;
    const before = drawn.current.get(key);
    return before && isSameDrawing(before, row) ? before : row;
  });
  drawn.current = new Map(rows.map((row) => [row.key!, row]));
  return rows;
}
