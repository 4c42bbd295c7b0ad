import { type ReactNode, useEffect, useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { BackArrow } from '#/components/BackArrow';
import { OfflineView } from '#/components/EmptyView';
import { LongWait } from '#/components/LongWait';
import { StatusBarSpacer } from '#/components/Spacers';
import { colors } from '#/kit/colors';
import { View } from '#/kit/elements';
import { lazyCode } from '#/kit/lazy';
import { useResizeContext } from '#/kit/resize';
import { TITLE_BAR } from '#/kit/styles';
import { type ScreenProps } from '#/runtime/createPage';

import { hasTitleBar, plainPage } from './plainPage';

export type Screen = (props: ScreenProps) => ReactNode;
export type LoadScreen = () => Promise<{ default: Screen }>;

/** A screen whose code is fetched when it first opens; from then on it shows at once. */
export function lazyScreen(pageKey: string, load: LoadScreen): Screen {
  const useCode = lazyCode(load);

  return function LazyScreen(props) {
    const { code, hasFailed, retry } = useCode();
    const { navigation } = props;
    // A tab stays mounted: whoever comes back to it need not ask for a second try.
    useEffect(
      () => (hasFailed ? navigation.addListener('focus', retry) : undefined),
      [hasFailed], // eslint-disable-line react-hooks/exhaustive-deps
    );
    const Failed = useMemo(
      () => (hasFailed ? plainPage(pageKey, () => <OfflineView onRefresh={retry} />) : null),
      [hasFailed], // eslint-disable-line react-hooks/exhaustive-deps
    );
    if (code) return <code.default {...props} />;
    if (Failed) return <Failed {...props} />;
    return <Ground onBack={hasTitleBar(pageKey) ? () => navigation.goBack() : undefined} />;
  };
}

/** What most pages begin with is there before their code. */
function Ground({ onBack }: { onBack?: () => void }) {
  const { pm } = useResizeContext();
  return (
    <View style={styles.ground}>
      {onBack && (
        <View style={styles.bar}>
          <StatusBarSpacer />
          <View style={{ height: pm(TITLE_BAR.height) }}>
            <BackArrow onClick={onBack} />
          </View>
        </View>
      )}
      <LongWait />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.page },
  bar: { backgroundColor: colors.card },
});
