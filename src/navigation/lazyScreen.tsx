import { type ReactNode, useMemo } from 'react';

import { OfflineView } from '#/components/EmptyView';
import { lazyCode } from '#/kit/lazy';
import { type ScreenProps } from '#/runtime/createPage';

import { plainPage } from './plainPage';

export type Screen = (props: ScreenProps) => ReactNode;
export type LoadScreen = () => Promise<{ default: Screen }>;

/** A screen whose code is fetched when it first opens; from then on it shows at once. */
export function lazyScreen(pageKey: string, load: LoadScreen): Screen {
  const useCode = lazyCode(load);

  return function LazyScreen(props) {
    const { code, hasFailed, retry } = useCode();
    const Failed = useMemo(
      () => (hasFailed ? plainPage(pageKey, () => <OfflineView onRefresh={retry} />) : null),
      [hasFailed], // eslint-disable-line react-hooks/exhaustive-deps
    );
    if (code) return <code.default {...props} />;
    return Failed && <Failed {...props} />;
  };
}
