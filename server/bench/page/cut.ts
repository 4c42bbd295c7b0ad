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

  target.fetch = async (input: RequestInfo | URL, init?: RequestInit) => {
    const other = detour(input instanceof target.Request ? input.url : String(input));
    if (other) return fetch.call(target, other, init);
    if (isCut()) throw new target.TypeError('Failed to fetch');
    return fetch.call(target, input as RequestInfo, init);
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

  return { closeSockets: () => sockets.forEach((socket) => socket.close()) };
}
