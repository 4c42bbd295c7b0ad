// Events carry whatever their sender passes; each receiver knows its own.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Listener = (...values: any[]) => void;

/** Calls its listeners synchronously, in the order in which they were added. */
export class Emitter {
  private readonly listeners = new Map<string, Listener[]>();

  constructor(private readonly listenerLimit = 10) {}

  /** Adds a listener and returns the function that removes it again. */
  on(name: string, listener: Listener): () => void {
    const listeners = [...(this.listeners.get(name) ?? []), listener];
    this.listeners.set(name, listeners);
    if (listeners.length === this.listenerLimit + 1) {
      console.warn(`possible leak: more than ${this.listenerLimit} listeners of ${name}`);
    }
    return () => this.removeListener(name, listener);
  }

  addListener = this.on;

  once(name: string, listener: Listener): () => void {
    const remove = this.on(name, (...values) => {
      remove();
      listener(...values);
    });
    return remove;
  }

  removeListener(name: string, listener: Listener): void {
    const listeners = this.listeners.get(name) ?? [];
    const position = listeners.indexOf(listener);
    this.listeners.set(
      name,
      listeners.filter((_, index) => index !== position),
    );
  }

  emit(name: string, ...values: unknown[]): void {
    for (const listener of this.listeners.get(name) ?? []) listener(...values);
  }
}

/** The app's one event bus: it joins pages, overlays, tab bar and services that hold no reference to each other. */
export const globalEvents = new Emitter(1000);

export const EVENT_TO_WEBVIEW = 'EVENT_TO_WEBVIEW';
export const EVENT_PUSH_MESSAGE = 'EVENT_PUSH_MESSAGE';
/** Each message of the app socket, for pages that open no share of it themselves. */
export const GLOBAL_WS_EVENT = 'GLOBAL_WS_EVENT';
/** A page has saved something after its user had left it: the page in front shows that, too. */
export const LATE_CHANGE = 'LATE_CHANGE';
/** The app forgets its user: whoever keeps something of them drops it. */
export const USER_LEFT = 'USER_LEFT';
