/*
 * Talks to the server over HTTP and WebSocket, with the installation record in stored supplying
 * the identity that goes out in the headers. A POST takes the time once, enciphers its arguments
 * under a key that includes that time, and passes both on to be sent. Registration must come
 * first, because the stored ids start out empty. Signing in then takes two calls: the login yields
 * a token, and loginByToken trades it for a new stored record.
 */
import { randomBytes } from 'node:crypto';

import WebSocket from 'ws';

import { settings } from '#/config/settings';
import { encipher } from '#/kit/cipher';

export type Reply = Record<string, unknown> & { status?: string; message?: string };
type Stored = { installation_id: string; siteuser_token: string; company_id: number };

/** Speaks to the server as the app does, and as the app never would. */
export class Phone {
  stored: Stored = { installation_id: '', siteuser_token: '', company_id: 0 };
  needsRefresh = false;
  lang = '';

  constructor(readonly root: string) {}

  static async registered(root: string): Promise<Phone> {
    const phone = new Phone(root);
    phone.stored = (await phone.post('zolapp/register', { release_id: 1 })).installation as Stored;
    return phone;
  }

  static async signedIn(root: string, mobile: string, password = 'kestrino2027'): Promise<Phone> {
    const phone = await Phone.registered(root);
    const { siteuser_token } = await phone.post('capi_company_account/login', { username: mobile, password });
    await phone.loginByToken(siteuser_token);
    return phone;
  }

  /**
   * A reply without an installation leaves the present record in place, so a refused token does
   * not unregister the phone.
   */
  async loginByToken(siteuser_token: unknown): Promise<Reply> {
    const reply = await this.post('zolapp/login_by_token', { siteuser_token });
    if (reply.installation) this.stored = reply.installation as Stored;
    return reply;
  }

  headers = () => ({
    'X-App-Install-Id': this.stored.installation_id,
    'X-App-Token': this.stored.siteuser_token,
    'X-Quorvia-Lang': this.lang,
  });

  /**
   * The timestamp travels beside the body and must be the one that enciphered() put into the key.
   */
  async send(path: string, body: string, timestamp: number): Promise<Response> {
    const headers = {
      ...this.headers(),
      'Content-Type': 'text/plain',
      'X-Request-Timestamp': `${timestamp}`,
    };
    const response = await fetch(`${this.root}/qapi/${path}`, { method: 'POST', headers, body });
    // Set anew by each POST, so it speaks of the latest one only; get() leaves it as it was.
    this.needsRefresh = response.headers.get('X-App-Need-Refresh-Token') === 'true';
    return response;
  }

  async post(path: string, kwargs: object = {}): Promise<Reply> {
    const timestamp = Date.now();
    const response = await this.send(path, enciphered(kwargs, timestamp), timestamp);
    return (await response.json()) as Reply;
  }

  async get(path: string, query: Record<string, string> = {}): Promise<Reply> {
    const url = `${this.root}/qapi/${path}?${new URLSearchParams(query).toString()}`;
    return (await (await fetch(url, { headers: this.headers() })).json()) as Reply;
  }

  /** The cloud function's own answer. */
  async run(action: string, kwargs: object = {}): Promise<Reply> {
    return (await this.post('ccode/run_ccode', { action, kwargs })).result as Reply;
  }

  /** Opens the app socket; the events arrive in the list that it returns. */
  async listen(): Promise<{ events: unknown[]; socket: WebSocket }> {
    const query = `connection_uuid=${this.stored.installation_id}`;
    await this.post(`ccode/create_websocket_session?${query}`);
    // Only the first match is replaced, so http becomes ws and https becomes wss.
    const socket = new WebSocket(`${this.root.replace('http', 'ws')}/ws/ccode/?${query}`);
    const events: unknown[] = [];
    socket.on('message', (data: Buffer) => {
      const frame = data.toString();
      // The prefix has five characters, so slice(5) leaves the bare JSON; other frames are
      // ignored.
      if (frame.startsWith('push:')) events.push((JSON.parse(frame.slice(5)) as Reply).result);
    });
    await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
    return { events, socket };
  }
}

/**
 * With key "k" and timestamp 1000 the cipher gets "k:1000".
 */
export const enciphered = (kwargs: object, timestamp: number, key: string = settings.bodyKey) =>
  `quorvia://${encipher(JSON.stringify(kwargs), `${key}:${timestamp}`, (count) => randomBytes(count))}`;
