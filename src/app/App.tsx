/*
 * Decides what the app shows at its start: the terms, an error with a retry button, a loading
 * sign, or the whole tree of pages and overlays. Three flags must all hold for the last: the user
 * has agreed, the launch routine has run, and useCachedResources reports that it is ready. One
 * effect watches the flags and either starts the launch or hides the splash screen, while the
 * render picks its screen from the same flags.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

// Gives the app's dialogs their look before any page can open one.
import '#/components/ControlComponent';
import { PillButton } from '#/components/PillButton';
import { appSettings } from '#/config/release';
import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { ActionSheetProvider } from '#/kit/actionSheet';
import { colors } from '#/kit/colors';
import { GestureRoot, Text, View } from '#/kit/elements';
import { FloatingRoot } from '#/kit/floating';
import { TABLET_PADDING_LEFT_RIGHT, useResizeContext } from '#/kit/resize';
import { Navigation } from '#/navigation/Navigation';
import { app } from '#/platform/app';
// In a browser the back key leaves the app also while it asks for consent.
import '#/platform/backKey';
import { syncStore } from '#/platform/syncStore';
import { AppOverlays } from '#/runtime/overlays/AppOverlays';
import { forceLaunchApp } from '#/services/launchRoutine';

import { QconsoleSibling } from './debugConsole/QconsoleSibling';
import './pageLaunch';
import { SafeArea } from './SafeArea';
import { TermsModal } from './TermsModal';
import { loadHome, useCachedResources } from './useCachedResources';

const SPLASH_MS = 200;

/**
 * Read once, as the module loads, so a launchStyle object put in its place later does not reach
 * these screens.
 */
const look = appSettings.data.launchStyle ?? {};

const hasConsent = () =>
  Boolean(look.forceAgreeAgreement) || syncStore.getString(MMKV_KEYS_APP.isAgreeAgreement) === 'true';

export default function App() {
  const [isAgreed, setIsAgreed] = useState(hasConsent);
  // With disableAutoLaunch this starts as true, and the effect below then never calls
  // forceLaunchApp.
  const [isLaunched, setIsLaunched] = useState(Boolean(look.disableAutoLaunch));
  const [isReady, hideSplash] = useCachedResources(isAgreed && isLaunched);
  const [failure, setFailure] = useState('');
  const isOpen = isReady && isAgreed && isLaunched;

  useEffect(() => {
    if (!isReady) return;
    if (isOpen) {
      // Because of ||, a splashScreenDelay of 0 counts as unset and gives 200 ms.
      setTimeout(hideSplash, look.splashScreenDelay || SPLASH_MS);
    } else if (!isAgreed || failure) {
      // The terms and the error wait for the user, so the splash screen must not cover them.
      hideSplash();
    } else {
      // Reached when the app is ready and agreed to but not launched. A falsy result changes no
      // state, so the loading sign stays. An error fills failure, which keeps the effect from
      // launching again until the retry button empties it.
      forceLaunchApp().then(
        (hasRun) => hasRun && setIsLaunched(true),
        (error: Error) => setFailure(error.message),
      );
    }
  }, [isReady, isAgreed, isOpen, failure, hideSplash]);

  if (isOpen) return <RootTree />;
  if (isReady && !isAgreed) {
    return (
      <View style={[styles.centred, { backgroundColor: look.termsViewBackgroundColor ?? colors.card }]}>
        <TermsModal
          onCancel={app.exit}
          onConfirm={() => {
            syncStore.set(MMKV_KEYS_APP.isAgreeAgreement, 'true');
            // The terms stay on screen until loadHome settles, and finally lets the user go on
            // even if it fails. Consent is stored before that, so the next start finds it.
            void loadHome().finally(() => setIsAgreed(true));
          }}
        />
      </View>
    );
  }
  if (failure) {
    return (
      <View style={[styles.centred, { backgroundColor: look.errorViewBackgroundColor ?? colors.card }]}>
        <Text style={[styles.failure, { color: look.errorTextColor }]}>{failure}</Text>
        <PillButton text="重试" width={100} onClick={() => setFailure('')} />
      </View>
    );
  }
  // The splash screen still covers this.
  if (!isReady) return null;
  return (
    <View style={[styles.centred, { backgroundColor: look.loadingViewBackgroundColor }]}>
      <ActivityIndicator size="large" color={look.loadingColor} />
    </View>
  );
}

/** Mounted once, for the rest of the app's life. Each part lies above the ones before it. */
function RootTree() {
  const { isTablet } = useResizeContext();
  const background = { backgroundColor: look.loadingViewBackgroundColor };
  return (
    <SafeArea>
      <GestureRoot style={isTablet ? styles.tablet : background}>
        <FloatingRoot>
          <ActionSheetProvider>
            <View style={styles.pages}>
              <Navigation />
            </View>
          </ActionSheetProvider>
          <AppOverlays />
          <QconsoleSibling />
        </FloatingRoot>
      </GestureRoot>
    </SafeArea>
  );
}

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  failure: { width: 300, marginBottom: 20, textAlign: 'center' },
  // Pages that slide stay between a tablet's margins.
  pages: { flex: 1, overflow: 'hidden' },
  tablet: { backgroundColor: 'black', paddingHorizontal: TABLET_PADDING_LEFT_RIGHT },
});
