import { appConfigBase } from '#/config/app';
import { GLOBAL_WS_EVENT, globalEvents } from '#/kit/events';
import { dateformat } from '#/kit/formatters';
import { buildParamsString } from '#/kit/urls';
import { appState } from '#/platform/appState';
import { type Stop } from '#/platform/types';
import { Api, registerInstallation } from '#/services/api';
import { getInstallation } from '#/services/stored';

/** The page for which the app asks to be connected. */
export interface SocketOptions {
  pappSlug: string;
  pagetemplateId: number;
  datasetId: number;
}

export interface SocketMessage<Data = unknown> {
  data: Data;
}

// Each kind of event brings its own value.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Callback = (event: any) => unknown;
type Kind = 'open' | 'close' | 'error' | 'message';

interface StartResult {
  status: 'success' | 'error';
  message_type: string;
}

const RETRY_MS = 10_000;
const HEARTBEAT_MS = 10_000;
const HEARTBEAT = '0';
const PUSH = 'push:';
const SEND = 'send:';
/** Pages below others keep listening; beyond this number the oldest no longer hears. */
const MAX_CALLBACKS = 5;

/** Asks the server to admit one connection, and resolves with its address. */
export async function createSession({ pappSlug, pagetemplateId }: SocketOptions): Promise<string> {
  // A new phone gets the name under which the server admits its connection.
  await registerInstallation();
  const root = appConfigBase.rootUrl;
  const params = {
    channel: 'ccode',
    papp_slug: pappSlug,
    pagetemplate_id: String(pagetemplateId),
    url: `${root}?scene=zolapp_websocket&papp_slug=${pappSlug}&pagetemplate_id=${pagetemplateId}`,
    reconnecting: 'true',
    use_session: 'true',
    connection_uuid: getInstallation()!.installation_id,
  };
  const { data } = await Api.fetch('post/ccode/create_websocket_session', {}, { params });
  console.log('create_websocket_session', data);
  if (data.status === 'error') throw new Error(data.message_type);
  return `${root.replace(/^http/, 'ws')}/ws/ccode/?${buildParamsString(params)}`;
}

function log(...values: unknown[]): void {
  const time = dateformat(new Date().toISOString(), 'datetimeseconds', 'UTC+0');
  console.log(`${time} SocketController:`, ...values);
}

/** The app's one connection to the server's events. It is open while the app is in front. */
export class SocketController {
  private connection: WebSocket | null = null;
  /** The attempt to connect that is under way. */
  private attempt: object | null = null;
  private sendContext: SocketOptions | null = null;
  private heartbeat?: ReturnType<typeof setTimeout>;
  private retrying?: ReturnType<typeof setTimeout>;
  private stopAppState: Stop = () => {};
  private readonly callbacks: Record<Kind, Callback[]> = { open: [], close: [], error: [], message: [] };

  register(kind: Kind, callback: Callback): void {
    const callbacks = this.callbacks[kind];
    if (callbacks.includes(callback)) return;
    callbacks.push(callback);
    if (callbacks.length > MAX_CALLBACKS) callbacks.shift();
  }

  unregister(kind: Kind, callback: Callback): void {
    this.callbacks[kind] = this.callbacks[kind].filter((other) => other !== callback);
  }

  private tell(kind: Kind, event: unknown): void {
    for (const callback of [...this.callbacks[kind]]) {
      try {
        callback(event);
      } catch (error) {
        console.error(`SocketController: ${kind} callback`, error);
      }
    }
  }

  async start(options: SocketOptions): Promise<StartResult> {
    log('start', options, this.attempt !== null);
    if (this.attempt) return { status: 'error', message_type: 'websocket_starting' };
    const attempt = {};
    this.attempt = attempt;
    this.sendContext = options;
    try {
      return await this.connect(options, attempt);
    } finally {
      if (this.attempt === attempt) this.attempt = null;
    }
  }

  private async connect(options: SocketOptions, attempt: object): Promise<StartResult> {
    const state = this.connection?.readyState;
    if (state === WebSocket.OPEN || state === WebSocket.CONNECTING) {
      return { status: 'success', message_type: 'websocket_already_started' };
    }
    this.drop();
    if (appState.current() !== 'active') {
      this.retry(options);
      return { status: 'error', message_type: 'app_not_active' };
    }
    try {
      const address = await createSession(options);
      // The session is that of a user who has signed in or out meanwhile.
      if (this.attempt !== attempt) return { status: 'error', message_type: 'websocket_dropped' };
      this.attach(new WebSocket(address), options);
    } catch (error) {
      log('start_error', error);
      if (this.attempt === attempt) this.retry(options);
      return { status: 'error', message_type: 'create_session_error' };
    }
    this.stopAppState();
    this.stopAppState = appState.onChange((next) => {
      log('AppState change to:', next);
      if (next === 'active') void this.start(options);
      else this.drop();
    });
    return { status: 'success', message_type: 'websocket_started' };
  }

  private retry(options: SocketOptions): void {
    clearTimeout(this.retrying);
    this.retrying = setTimeout(() => void this.start(options), RETRY_MS);
  }

  /** Connects anew where pages listen: the server ends what was opened before the user signed in. */
  reconnect(): void {
    if (!this.sendContext) return;
    this.end();
    void this.start(this.sendContext);
  }

  /** Nothing more arrives until a page asks for a connection. */
  disconnect(): void {
    this.stopAppState();
    this.sendContext = null;
    this.end();
  }

  /** Ends the connection, and the attempts to have one. */
  private end(): void {
    clearTimeout(this.retrying);
    this.attempt = null;
    this.drop();
  }

  private drop(): void {
    if (!this.connection) return;
    log('ws.close');
    const { connection } = this;
    this.connection = null;
    connection.close();
  }

  private attach(connection: WebSocket, options: SocketOptions): void {
    this.connection = connection;
    // Ignore events of a connection that we have dropped.
    const whileCurrent =
      <Event>(handle: (event: Event) => void) =>
      (event: Event) => {
        if (this.connection === connection) handle(event);
      };
    const lost = (kind: 'close' | 'error') =>
      whileCurrent((event) => {
        log(`on${kind}`, event, `${kind}Callbacks=${this.callbacks[kind].length}`);
        this.tell(kind, event);
        if (this.connection === connection) this.connection = null;
        this.retry(options);
      });
    connection.onopen = whileCurrent((event) => {
      log('onopen', event, `openCallbacks=${this.callbacks.open.length}`);
      this.tell('open', event);
      this.beat();
    });
    connection.onclose = lost('close');
    connection.onerror = lost('error');
    connection.onmessage = whileCurrent(({ data }: MessageEvent<string>) => this.receive(data));
  }

  private receive(frame: string): void {
    log('onmessage', frame, `messageCallbacks=${this.callbacks.message.length}`);
    if (frame === HEARTBEAT) log('onmessage:heartbeat');
    else if (!frame.startsWith(PUSH)) log('onmessage:unknown');
    else {
      let data: unknown;
      try {
        data = JSON.parse(frame.slice(PUSH.length));
      } catch (error) {
        log('onmessage:error', error);
        return;
      }
      const message: SocketMessage = { data };
      this.tell('message', message);
      globalEvents.emit(GLOBAL_WS_EVENT, message);
    }
  }

  private beat(): void {
    if (this.connection?.readyState !== WebSocket.OPEN) return;
    this.connection.send(HEARTBEAT);
    clearTimeout(this.heartbeat);
    this.heartbeat = setTimeout(() => this.beat(), HEARTBEAT_MS);
  }

  /** A frame that can't be sent now is lost. */
  send(action: string, kwargs: object = {}): void {
    log('send', action, kwargs);
    if (!this.connection || !this.sendContext) return;
    const { pagetemplateId, datasetId } = this.sendContext;
    const message = { pagetemplate_id: pagetemplateId, dataset_id: datasetId, action, kwargs };
    try {
      this.connection.send(SEND + JSON.stringify(message));
    } catch (error) {
      log('send_error', error);
    }
  }
}

export const defaultSocketController = new SocketController();

/** A page's share in the connection: its callbacks, which it takes away again when it closes the task. */
export class SocketTask {
  private registered: [Kind, Callback][] = [];

  constructor(
    options: SocketOptions,
    private readonly controller = defaultSocketController,
  ) {
    console.log('SocketTask:init', options);
    void controller.start(options).then((result) => console.log('SocketTask:start', result));
  }

  private register(kind: Kind, callback: Callback): void {
    this.registered.push([kind, callback]);
    this.controller.register(kind, callback);
  }

  onOpen = (callback: Callback) => this.register('open', callback);
  onClose = (callback: Callback) => this.register('close', callback);
  onError = (callback: Callback) => this.register('error', callback);
  onMessage = <Data>(callback: (message: SocketMessage<Data>) => unknown) =>
    this.register('message', callback);

  send(action: string, kwargs?: object): void {
    this.controller.send(action, kwargs);
  }

  /** The connection stays open for the other pages. */
  close(): void {
    this.registered.forEach(([kind, callback]) => this.controller.unregister(kind, callback));
    this.registered = [];
  }
}

export function connectSocket(options: SocketOptions): SocketTask {
  console.log('connectSocket', options);
  return new SocketTask(options);
}
