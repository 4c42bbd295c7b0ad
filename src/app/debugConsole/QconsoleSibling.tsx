import { lazyPart } from '#/kit/lazy';
import { getIsSaveLog } from '#/kit/logs';
import { useQconsole } from '#/runtime/api/navigator';

const QconsoleButton = lazyPart(async () => (await import('./QconsoleButton')).QconsoleButton);

/** The debug console, while it is switched on. */
export function QconsoleSibling() {
  const [isShown] = useQconsole(getIsSaveLog());
  return isShown && <QconsoleButton />;
}
