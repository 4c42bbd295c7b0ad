import { globalEvents, USER_LEFT } from '#/kit/events';

export type GlobalLocals = Record<string, unknown>;

/** What web pages hand to each other. Pages of the app have their own. */
let globalLocals: GlobalLocals = { _version: 0 };
let version = 0;

export const getAllGlobalLocals = () => globalLocals;

export function setAllGlobalLocals(locals: GlobalLocals = {}): void {
  globalLocals = { ...locals, _version: ++version };
}

globalEvents.on(USER_LEFT, () => setAllGlobalLocals());
