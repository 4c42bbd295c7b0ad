import { ok, type PageApiResult } from '#/runtime/api/result';

/** What an operation may be given besides its own fields. */
export interface Callbacks {
  success?: (answer: object) => void;
  fail?: (answer: object) => void;
  complete?: (answer: object) => void;
}

/** What stands between the kind of an error and whatever explains it further. */
function reasonOf(error: unknown): string {
  const text = String(error);
  return text.split(': ')[1] ?? text;
}

const failed = (name: string, reason: string): PageApiResult => ({ errMsg: `${name}:fail ${reason}` });

/** Answers as a mini program's operations do: by callbacks, and with the operation's name. */
export const WxMimic = {
  /** What the body returns is added to the answer; what it throws becomes the reason of a failure. */
  impl<Option extends object>(name: string, body: (option: Option) => unknown) {
    return (option = {} as Option & Callbacks): void => {
      const answering = async () => {
        let answer = ok(name);
        try {
          answer = { ...answer, ...((await body(option)) as object | undefined) };
          option.success?.(answer);
        } catch (error) {
          answer = failed(name, reasonOf(error));
          option.fail?.(answer);
        }
        option.complete?.(answer);
      };
      answering().catch((error) => console.error(name, error));
    };
  },

  success(name: string, { success, complete }: Callbacks = {}, fields: object = {}): void {
    const answer = { ...ok(name), ...fields };
    success?.(answer);
    complete?.(answer);
  },

  deprecate(name: string) {
    return ({ fail, complete }: Callbacks = {}): void => {
      console.log('[deprecated]', name);
      const answer = failed(name, 'deprecated');
      fail?.(answer);
      complete?.(answer);
    };
  },
};
