import { EVENT_TO_WEBVIEW, globalEvents, USER_LEFT } from '#/kit/events';
import { tcp } from '#/platform/tcp';
import { type TcpConnection } from '#/platform/types';

/** One connection serves all web pages; they hear of it as "tcp:connect", "tcp:data", "tcp:error" and "tcp:close". */
let client: TcpConnection | undefined;
let state: 'init' | 'pending' | 'connect' | 'error' | 'close' = 'init';

async function tcpDestroy() {
  client?.destroy();
  client = undefined;
  state = 'init';
  return true;
}
globalEvents.on(USER_LEFT, tcpDestroy);

/** Numbers go as two bytes each, the low one first. */
const bytesOf = (numbers: number[]) =>
  new Uint8Array(numbers.flatMap((unit) => [unit & 0xff, (unit >> 8) & 0xff]));

export const tcpOperations = {
  async tcpCreateConnection(options: { host: string; port: number }) {
    await tcpDestroy();
    state = 'pending';
    const own: TcpConnection = tcp.connect(options, (event, value) => {
      // A connection that has been replaced may still have something to say.
      if (client !== own) return;
      if (event !== 'data') state = event;
      const data = value instanceof Error ? value.message : value;
      globalEvents.emit(EVENT_TO_WEBVIEW, { type: `tcp:${event}`, data });
    });
    client = own;
    return true;
  },
  async tcpWrite({ data, encoding }: { data: string | number[]; encoding?: string }) {
    client?.write(Array.isArray(data) ? bytesOf(data) : data, encoding);
  },
  tcpGetState: async () => ({ client: Boolean(client), state }),
  tcpDestroy,
};
