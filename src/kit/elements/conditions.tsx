import { Fragment, type ReactNode } from 'react';

import { sandbox } from '#/kit/sandbox';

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

/** One row for each item, without a box of its own. */
export function ViewFor<Item>({ id, each, keyField = 'id', children }: ViewForProps<Item>) {
  const items = sandbox(id, each) ?? [];
  return items.map((item, index) => (
    <Fragment key={`${id}:${String((item as Record<string, unknown>)[keyField] ?? index)}`}>
      {children(item, index)}
    </Fragment>
  ));
}
