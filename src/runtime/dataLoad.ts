import { isUnanswered, type Listed, type Reply } from '#/records';
import { type PageContext } from './context';
import { pageActions } from './pageActions';
import { type SharedPage } from './store';

/** Part of the state of a page that shows one thing from the server. */
export interface DataState<Data> {
  data: Data | null;
  /** Why the last load failed; empty when it didn't. */
  failure: string;
}

export const dataState = <Data>(): DataState<Data> => ({ data: null, failure: '' });

/**
 * The action that loads it, for each show. What was there stays while the server can't be reached, and a reply to a load
 * that a later one has replaced is dropped.
 */
export function dataLoad<Data extends object, S extends DataState<Data>>(
  context: PageContext<S>,
  load: () => Promise<Reply<Data>>,
) {
  const { toast } = pageActions(context);
  const page: SharedPage<DataState<Data>> = context;
  let running: Promise<unknown> | undefined;
  return async ({ state }: { state: S }) => {
    const own = (running = load());
    const reply = await own;
    if (running !== own) return;
    if (reply.status !== 'error') return page.store.patch({ data: reply, failure: '' });
    const failure = reply.message || '操作错误！';
    if (state.data && isUnanswered(reply)) toast(failure);
    else page.store.patch({ data: null, failure });
  };
}

/** The one record that a list was asked for. */
export const onlyOne = <Item extends object>(reply: Reply<Listed<Item>>): Reply<Item> =>
  reply.status === 'error' ? reply : (reply.objects[0] ?? { status: 'error', message: '记录不存在' });
