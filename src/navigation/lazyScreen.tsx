import { type ReactNode, useEffect, useMemo, useState } from 'react';

import { OfflineView } from '#/components/EmptyView';
import { type ScreenProps } from '#/runtime/createPage';

import { plainPage } from './plainPage';

export type Screen = (props: ScreenProps) => ReactNode;
export type LoadScreen = () => Promise<{ default: Screen }>;

/** A screen whose code is fetched when it first opens; from then on it shows at once. */
export function lazyScreen(pageKey: string, load: LoadScreen): Screen {
  let loaded: Screen | undefined;

  return function LazyScreen(props) {
    const [Screen, setScreen] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    const Failed = useMemo(
      () =>
        hasFailed ? plainPage(pageKey, () => <OfflineView onRefresh={() => setHasFailed(false)} />) : null,
      [hasFailed],
    );

    useEffect(() => {
      if (Screen || hasFailed) return;
      load().then(
        (module) => {
          loaded = module.default;
          setScreen(() => module.default);
        },
        (error) => {
          console.error(`${pageKey}:`, error);
          setHasFailed(true);
        },
      );
    }, [Screen, hasFailed]);

    if (Screen) return <Screen {...props} />;
    return Failed && <Failed {...props} />;
  };
}
