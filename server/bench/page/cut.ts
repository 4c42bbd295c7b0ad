/** Takes the network from a window, so that its requests fail as they do on a phone without one. */
export function cutNetwork(target: Window & typeof globalThis, isCut: () => boolean) {
  const { fetch, WebSocket, XMLHttpRequest } = target;
  const sockets = new Set<WebSocket>();

  target.fetch = async (input: RequestInfo | URL, init?: RequestInit) => {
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
