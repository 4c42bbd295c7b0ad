import { isUnanswered, type Reply } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { OFFLINE } from '#/services/api';

interface Trace {
  /** What the page shows, and the request changes. */
  read: () => unknown;
  /** Loads that anew; false when it can't be loaded. */
  load: () => Promise<boolean>;
  /** For a user whose request has left its trace. */
  warning: string;
}

/**
 * Sends requests that must not arrive twice, and resolves with whether they have worked. When an answer gets lost, the
 * request may have arrived all the same: until the server has told what became of it, nothing more is sent.
 */
export function sendOnce<S>(context: PageContext<S>, { read, load, warning }: Trace) {
  const { alert, reportRefusal, withLoading } = pageActions(context);
  let isUnsure = false;
  let before: unknown;

  /** Whether the request whose answer was lost has changed nothing. If not, the user has been told. */
  async function hasNoTrace(): Promise<boolean> {
    isUnsure = !(await withLoading(load));
    const message = isUnsure ? OFFLINE : read() !== before && warning;
    if (message) void alert('提示', message);
    return !message;
  }

  return async (request: () => Promise<Reply | undefined>): Promise<boolean> => {
    if (isUnsure && !(await hasNoTrace())) return false;
    before = read();
    const reply = await withLoading(request);
    if (reply?.status !== 'error') return true;
    // Refused, perhaps because of what another phone has done.
    if (!isUnanswered(reply)) void load();
    if (!isUnanswered(reply) || (await hasNoTrace())) reportRefusal(reply);
    return false;
  };
}
