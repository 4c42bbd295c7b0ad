import { Emitter, globalEvents, USER_LEFT } from '#/kit/events';

export interface LexicalEditorState {
  id: string;
  value: string;
}

/** What the editor screen opens, by the id that it is given. The fields that own the texts come and go. */
const states = new Map<string, LexicalEditorState>();
let count = 0;
globalEvents.on(USER_LEFT, () => states.clear());

export function createLexicalEditorState(value = ''): LexicalEditorState {
  const state = { id: `lexical-editor-${count++}`, value };
  states.set(state.id, state);
  return state;
}

export const getLexicalEditorState = (id: string) => states.get(id);

/** Tells the fields of a "valueChange", with the id and the new value. */
export const LexicalEditorEvent = new Emitter();
