import { type ReactNode, useEffect, useMemo, useReducer, useRef, useState } from 'react';

import { type Pm, useResizeContext } from '#/kit/resize';
import { LumProxyBase } from '#/runtime/context';
import { useCurrentPage } from '#/runtime/createPage';
import { completeDefinition } from '#/runtime/pageDefinition';
import { useCtrans } from '#/services/translations';

/** A page context without a page: the page-API functions, and navigation on the screen that holds the component. */
export class PivoracLumProxy extends LumProxyBase {
  constructor() {
    super(completeDefinition());
  }
}

type Members = Record<string, unknown>;
// A method knows what its own callers pass.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Methods = Record<string, (...values: any[]) => unknown>;

/** `this` in the functions of a config. Members of the data can be read from it directly, as last rendered. */
export type Instance<Data, M> = Readonly<Data> &
  M & {
    /** The component's own data with the properties laid over them. */
    readonly data: Data;
    /** Merges into `data` at once, and renders again. */
    setData(part: Partial<Data>): void;
    /** Tells the holder: "input" through the property `onChange`, any other event through that of its own name. */
    triggerEvent(name: string, ...values: unknown[]): void;
  };

interface Hooks {
  created?(): void;
  mounted?(): void;
  show?(): void;
  unmounted?(): void;
  hide?(): void;
}

export interface ComponentConfig<Data, M> extends Hooks {
  type: 'pivorac';
  data?(): Partial<Data>;
  /** None may have the name of a hook, which would be called in its place. */
  methods?: M & { [Name in keyof Hooks]?: never };
  /** Called with the first value once rendered, then with each new one. */
  watch?: { [Name in keyof Data]?: (value: Data[Name]) => void };
}

interface Internals extends Hooks {
  data: Members;
  drawn: Members;
  watchers: Record<string, (value: unknown) => void>;
  setData(part: Members): void;
  triggerEvent(name: string, ...values: unknown[]): void;
}

/** The living copy of a config; every mounted component has its own. */
export function _makeOrmelComponentInstance<Data, M extends Methods>({
  data,
  methods,
  watch,
  ...rest
}: ComponentConfig<Data, M>): Internals {
  const own = { data: { ...data?.() }, drawn: {} } as Internals;
  const instance = new Proxy(own, {
    get: (members, name) => Reflect.get(name in members ? members : members.drawn, name),
  });
  const bound = (functions: object = {}) =>
    Object.fromEntries(
      Object.entries(functions).flatMap(([name, member]) =>
        typeof member === 'function' ? [[name, member.bind(instance)]] : [],
      ),
    );
  return Object.assign(instance, bound(rest), bound(methods), { watchers: bound(watch) });
}

export interface BuilderComponentOptions<Data, M extends Methods, Styles> {
  /** The page builder's own name of the component. */
  displayName: string;
  configFactory: (context: PivoracLumProxy) => ComponentConfig<Data, M> & ThisType<Instance<Data, M>>;
  createStyles: (pm: Pm) => Styles;
  render: (view: {
    instance: Instance<Data, M>;
    s: Styles;
    pm: Pm;
    t: (text: string) => string;
  }) => ReactNode;
}

/**
 * A shared component with data, methods and events of its own, written as a config. (One that only renders is a
 * plain function component.)
 */
export function builderComponent<Props extends object, Data extends object = object>() {
  return <M extends Methods, Styles>(options: BuilderComponentOptions<Props & Data, M, Styles>) => {
    function Component(props: Props) {
      const { pm } = useResizeContext();
      const { t } = useCtrans();
      const s = useMemo(() => options.createStyles(pm), [pm]);
      const page = useCurrentPage();
      const [, redraw] = useReducer((count: number) => count + 1, 0);
      const [{ context, instance, state }] = useState(() => {
        const context = new PivoracLumProxy();
        const instance = _makeOrmelComponentInstance(options.configFactory(context));
        return { context, instance, state: { own: instance.data, isCreated: false } };
      });

      if (page?._navigation) context._setNavigation(page._navigation);
      instance.data = instance.drawn = { ...state.own, ...props };
      instance.setData = (part) => {
        state.own = { ...state.own, ...part };
        instance.data = { ...instance.data, ...part };
        redraw();
      };
      instance.triggerEvent = (name, ...values) => {
        const handler = (props as Members)[name === 'input' ? 'onChange' : name];
        if (typeof handler === 'function') handler(...values);
      };
      if (!state.isCreated) {
        state.isCreated = true;
        instance.created?.();
      }

      const watched = useRef<Members>(null);
      useEffect(() => {
        const before = watched.current;
        watched.current = instance.drawn;
        for (const [name, watcher] of Object.entries(instance.watchers)) {
          const value = instance.drawn[name];
          if (!before || !Object.is(before[name], value)) watcher(value);
        }
      });
      useEffect(() => {
        instance.mounted?.();
        instance.show?.();
        return () => {
          instance.unmounted?.();
          instance.hide?.();
        };
      }, [instance]);

      return options.render({ instance: instance as unknown as Instance<Props & Data, M>, s, pm, t });
    }
    Component.displayName = options.displayName;
    return Component;
  };
}
