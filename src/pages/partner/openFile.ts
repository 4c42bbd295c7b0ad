import { qiniu } from '#/kit/formatters';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

/** The action of a control that opens a file: its event data is the file's address or stored key. */
export function openFile<S>(context: PageContext<S>) {
  const { checkNetStatus, toast } = pageActions(context);
  return async (_: unknown, { context: { eventData } }: ActionPayload<unknown, string>) => {
    // Nothing may be awaited before: browsers open a window only for a tap.
    const { errMsg } = await context.wx.openDocument({ filePath: qiniu(eventData) });
    if (errMsg !== 'openDocument:ok' && (await checkNetStatus())) toast('文件无法打开');
  };
}
