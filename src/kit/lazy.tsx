import { type ComponentType, useEffect, useState } from 'react';

/**
 * Code that is fetched when a component first needs it, and kept from then on. Returns a hook: it gives the code, or
 * nothing while that is on its way or can't be had.
 */
export function lazyCode<Code>(load: () => Promise<Code>) {
  let kept: Code | undefined;

  return function useCode(): { code?: Code; hasFailed: boolean; retry: () => void } {
    const [code, setCode] = useState(() => kept);
    const [hasFailed, setHasFailed] = useState(false);

    useEffect(() => {
      if (code || hasFailed) return;
      load().then(
        (loaded) => {
          kept = loaded;
          setCode(() => loaded);
        },
        (error) => {
          console.error('lazyCode:', error);
          setHasFailed(true);
        },
      );
    }, [code, hasFailed]);

    return { code, hasFailed, retry: () => setHasFailed(false) };
  };
}

/** A component whose code is fetched when it first renders. Until then the other one stands in its place, or nothing. */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Substitute?: ComponentType<Props>,
): ComponentType<Props> {
  const useCode = lazyCode(load);

  return function LazyPart(props) {
    const Part = useCode().code ?? Substitute;
    return Part && <Part {...props} />;
  };
}
