import { type FunctionName, type Returns, type Takes } from '#/records';

import { type Installation, type Member, type Siteuser, store } from '../records';

/**
 * How an operation is defined, for cloud functions and request paths alike. Those of one subject are a group, under
 * their whole names:
 *
 *   export const petFunctions = {
 *     'pet.update': forMembers({ id: number, formData: record }, ({ id, formData }, { member }) => {
 *       …
 *       throw new Refusal(refusals.forbidden);      // the user reads it, and nothing was changed
 *       return { object: … };                       // status "success" is added
 *     }),
 *   } satisfies Functions;
 *
 * and are listed once, in functions/index.ts or api/operations/index.ts.
 */

/** Who asks. It is worked out from the token alone; no argument can name somebody else. */
export interface Caller {
  /** Null also for a phone that lacks the token of whoever is signed in there. */
  installation: Installation | null;
  siteuser: Siteuser | null;
  member: Member | null;
  /** Address under which the caller reached this server, for full addresses in answers. */
  origin: string;
  /** Language of the app that asks; empty when it names none. */
  lang: string;
}
export interface SignedIn extends Caller {
  installation: Installation;
  siteuser: Siteuser;
  member: Member;
}

/** What the user reads when something may not or cannot be done. Everything that the operation changed is undone. */
export class Refusal extends Error {}

/** An argument of the wrong kind: a fault of the app, so the log names the argument. */
export class BadArgument extends Refusal {
  constructor(
    readonly path: (string | number)[] = [],
    message = '参数错误',
  ) {
    super(message);
  }
}

/** Refusals that all groups share. */
export const refusals = {
  signedOut: '请先登录',
  forbidden: '暂无权限',
  missing: '记录不存在',
} as const;

/** Reads one argument, or refuses a value of the wrong kind. */
export type Kind<Value> = (value: unknown) => Value;

export const kind =
  <Value>(holds: (value: unknown) => boolean): Kind<Value> =>
  (value) => {
    if (!holds(value)) throw new BadArgument();
    return value as Value;
  };

export const textUpTo = (length: number) =>
  kind<string>((value) => typeof value === 'string' && value.length <= length);
export const text = textUpTo(500);
/** A day that the calendar has, as `2027-01-01`. */
export const day = kind<string>(
  (value) =>
    typeof value === 'string' &&
    /^\d{4}-\d\d-\d\d$/.test(value) &&
    !Number.isNaN(Date.parse(value)) &&
    new Date(value).toISOString().startsWith(value),
);
/** `08:05` */
export const timeOfDay = kind<string>(
  (value) => typeof value === 'string' && /^([01]\d|2[0-3]):[0-5]\d$/.test(value),
);
export const number = kind<number>((value) => typeof value === 'number' && Number.isFinite(value));
export const whole = (low = -Infinity, high = Infinity) =>
  kind<number>((value) => Number.isInteger(value) && (value as number) >= low && (value as number) <= high);
export const truth = kind<boolean>((value) => typeof value === 'boolean');
export const record = kind<Readonly<Record<string, unknown>>>(isRecord);
export const list = kind<readonly unknown[]>(Array.isArray);
export const oneOf = <const Value>(...values: Value[]) =>
  kind<Value>((value) => values.includes(value as Value));
/** A null argument counts as absent. */
export const maybe =
  <Value>(inner: Kind<Value>): Kind<Value | undefined> =>
  (value) =>
    value === null || value === undefined ? undefined : inner(value);

export const listOf =
  <Value>(inner: Kind<Value>): Kind<Value[]> =>
  (value) =>
    list(value).map((_, index, items) => readField(items, index, inner));
export const recordOf =
  <Kinds extends Shape>(kinds: Kinds): Kind<Values<Kinds>> =>
  (value) =>
    read(kinds, record(value));

/** The arguments of every list operation. */
export const listArguments = {
  limit: maybe(whole(0)),
  offset: maybe(whole(0)),
  filters: maybe(record),
  order_by: maybe(listOf(text)),
};

type Shape = Readonly<Record<string, Kind<unknown>>>;
/** What these kinds read. Where `maybe` reads, there need be nothing. */
export type Values<Kinds extends Shape> = {
  [Name in keyof Kinds as undefined extends ReturnType<Kinds[Name]> ? never : Name]: ReturnType<Kinds[Name]>;
} & {
  [Name in keyof Kinds as undefined extends ReturnType<Kinds[Name]> ? Name : never]?: ReturnType<Kinds[Name]>;
};

/** `Args` is what the app promises to send. The operation reads for itself what has come. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- without a promise anything may come
export type Operation<Result = unknown, Args = any> = (args: Args, caller: Caller) => Result;
export type Group = Readonly<Record<string, Operation>>;
/** Cloud functions as `#/records` describes them: the compiler compares what both sides take and return. */
export type Functions = {
  readonly [Name in FunctionName]?: Operation<Returns<Name> | Promise<Returns<Name>>, Takes<Name>>;
} & { readonly 'member.get_siteuser_id'?: Operation<number | null> };

/** Every operation of these groups by its name. */
export function tableOf(...groups: Group[]): ReadonlyMap<string, Operation> {
  const table = new Map<string, Operation>();
  for (const [name, operation] of groups.flatMap((group) => Object.entries(group))) {
    if (table.has(name)) throw new Error(`${name} is defined twice`);
    table.set(name, operation);
  }
  return table;
}

/** What a form says of these fields. More may come along: it is dropped without a word. */
export function fieldsOf<Kinds extends Shape>(
  form: Readonly<Record<string, unknown>>,
  kinds: Kinds,
): Partial<Values<Kinds>> {
  const optional = Object.entries(kinds).map(([name, kindOf]) => [name, maybe(kindOf)]);
  return read(Object.fromEntries(optional) as Shape, form) as Partial<Values<Kinds>>;
}

/** An operation for everybody, signed in or not. */
export const forAnyone =
  <Kinds extends Shape, Result>(
    kinds: Kinds,
    run: (args: Values<Kinds>, caller: Caller) => Result,
  ): Operation<Result, Values<Kinds>> =>
  (args, caller) =>
    run(read(kinds, args), caller);

/** An operation for signed-in members only. */
export const forMembers =
  <Kinds extends Shape, Result>(
    kinds: Kinds,
    run: (args: Values<Kinds>, caller: SignedIn) => Result,
  ): Operation<Result, Values<Kinds>> =>
  (args, caller) => {
    if (!isSignedIn(caller)) throw new Refusal(refusals.signedOut);
    return run(read(kinds, args), caller);
  };

export const isSignedIn = (caller: Caller): caller is SignedIn => caller.member !== null;

export interface Reply {
  status: 'success' | 'error';
  message?: string;
}

/**
 * Runs an operation as one transaction; an asynchronous one commits what it did before its first wait, and each
 * change after that by itself. A refusal is an answer, anything else that is thrown is a fault of the server.
 */
export async function answer(
  operation: Operation,
  args: Readonly<Record<string, unknown>>,
  caller: Caller,
  nameInLog?: string,
): Promise<unknown> {
  try {
    const result = await store.transaction(() => operation(args, caller));
    if (result === undefined) return { status: 'success' };
    return isRecord(result) ? { status: 'success', ...result } : result;
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    if (nameInLog && error instanceof BadArgument)
      console.warn(`${nameInLog}: wrong argument ${error.path.join('.')}`);
    return { status: 'error', message: error.message };
  }
}

/** What is absent has no field: a record that is updated with these keeps its own. */
function read<Kinds extends Shape>(kinds: Kinds, args: Readonly<Record<string, unknown>>): Values<Kinds> {
  const values = Object.entries(kinds).map(([name, kindOf]) => [name, readField(args, name, kindOf)]);
  return Object.fromEntries(values.filter(([, value]) => value !== undefined)) as Values<Kinds>;
}

function readField<Value>(fields: object, name: string | number, kindOf: Kind<Value>): Value {
  try {
    return kindOf(Object.hasOwn(fields, name) ? (fields as Record<string, unknown>)[name] : undefined);
  } catch (error) {
    if (error instanceof BadArgument) error.path.unshift(name);
    throw error;
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
