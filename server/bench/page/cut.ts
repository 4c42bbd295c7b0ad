/**
 * Takes the network from a window, so that its requests fail as they do on a phone without one. `detour` tells where
 * else an address leads, if it does.
 */
export function cutNetwork(
  target: Window & typeof globalThis,
  isCut: () => boolean,
  detour: (address: string) => string | undefined,
) {
  const { fetch, WebSocket, XMLHttpRequest } = target;
  const sockets = new Set<WebSocket>();
  let connection = new AbortController();

  target.fetch = async (input: RequestInfo | URL, init?: RequestInit) => {
    const request = input instanceof target.Request ? input : undefined;
    const other = detour(request?.url ?? String(input));
    if (!other && isCut()) throw new target.TypeError('Failed to fetch');
    const signals = [connection.signal, init?.signal ?? request?.signal].filter((signal) => !!signal);
    return fetch.call(target, other ?? (input as RequestInfo), { ...init, signal: AbortSignal.any(signals) });
  };

  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    if (isCut()) setTimeout(() => this.dispatchEvent(new ProgressEvent('error')));
    else send.call(this, body);
  };

  target.WebSocket = class extends WebSocket {
    constructor(...address: ConstructorParameters<typeof WebSocket>) {
      super(...address);
      sockets.add(this);
      this.addEventListener('close', () => sockets.delete(this));
      if (isCut()) this.close();
    }
  };

  return {
    /** Ends what is open: sockets, and replies that are still coming in. */
    disconnect() {
      sockets.forEach((socket) => socket.close());
      connection.abort(new target.TypeError('network error'));
      connection = new AbortController();
    },
  };
}
