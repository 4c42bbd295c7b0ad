import {
  BENCH_CHANNEL,
  type FromApp,
  type FromBench,
  type PhoneState,
  type RequestKind,
  type Requests,
  type SheetKind,
  type Sheets,
  stateOfWindowName,
} from './bench.protocol';
import { type Stop } from './types';

/** The app's end of the line to the bench page around it; for the browser forms of the facilities only. */
let state = stateOfWindowName(window.name);

type Message<Type> = Extract<FromBench, { type: Type }>;
const listeners = new Set<(message: FromBench) => void>();
const open = new Map<number, { resolve(answer: unknown): void; reject(error: Error): void }>();
let lastId = 0;

function tell(message: FromApp): void {
  if (state) window.parent.postMessage({ channel: BENCH_CHANNEL, ...message }, window.location.origin);
}

function send<Answer>(messageOf: (id: number) => FromApp): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const id = ++lastId;
    open.set(id, { resolve: resolve as (answer: unknown) => void, reject });
    tell(messageOf(id));
  });
}

export const bench = {
  /** The phone as it is now, or nothing where the app has the window to itself. */
  phone: (): PhoneState | undefined => state,

  tell,

  on<Type extends FromBench['type']>(type: Type, listener: (message: Message<Type>) => void): Stop {
    const hear = (message: FromBench) => {
      if (message.type === type) listener(message as Message<Type>);
    };
    listeners.add(hear);
    return () => void listeners.delete(hear);
  },

  /** Resolves with the user's answer, or with nothing when the sheet was closed. Only with a bench around the app. */
  ask: <Kind extends SheetKind>(kind: Kind, question: Sheets[Kind]['question']) =>
    send<Sheets[Kind]['answer'] | undefined>((id) => ({ type: 'ask', id, kind, question }) as FromApp),

  /** Resolves with what a part of the phone has done; rejects when it could not. Only with a bench around the app. */
  request: <Kind extends RequestKind>(kind: Kind, values: Requests[Kind]['values']) =>
    send<Requests[Kind]['result']>((id) => ({ type: 'request', id, kind, values }) as FromApp),
};

if (state) {
  window.addEventListener('message', ({ data, source, origin }: MessageEvent) => {
    if (source !== window.parent || origin !== window.location.origin) return;
    if ((data as { channel?: string } | null)?.channel !== BENCH_CHANNEL) return;
    const message = data as FromBench;
    if (message.type === 'state') state = message.state;
    if (message.type === 'answer' || message.type === 'failure') {
      const waiting = open.get(message.id);
      open.delete(message.id);
      if (message.type === 'answer') waiting?.resolve(message.answer);
      else waiting?.reject(new Error(message.message));
    }
    for (const listener of [...listeners]) listener(message);
  });
  tell({ type: 'hello' });
}
