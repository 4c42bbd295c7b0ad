/*
 * Shows the dialog request that `dialogs` delivers and sends the user's answer back to it. The
 * request is the whole state: null means no dialog, and an answer sets it back to null. Texts are
 * translated and the theme is put together here, then both go to a render function, which may come
 * from the request, from the app-wide default or from the plain layout below.
 */
import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { useCover } from '#/kit/cover';
import { Text, View } from '#/kit/elements';
import { useCtrans } from '#/services/translations';

import {
  type DialogRenderContext,
  type DialogRequest,
  type DialogStyles,
  dialogs,
  getDefaultCustomRender,
} from './requests';
import { useFade } from './useFade';

const FADE_MS = 150;

/** The dialog in the app's own look. */
export function CustomShowModalSibling() {
  const { t } = useCtrans();
  const [request, setRequest] = useState<DialogRequest | null>(null);
  // What serve returns becomes the effect's cleanup.
  useLayoutEffect(() => dialogs.serve(setRequest), []);
  // This hook and the next one stand before the early return, because hooks must run in the same
  // order whether or not a dialog is shown.
  const opacity = useFade(request !== null, FADE_MS);
  const layer = useCover(request !== null);
  if (!request) return null;

  // Closes first and answers second. Should the answer raise the next dialog at once, that request
  // is set after the null and stays; the other way round it would be wiped out.
  const answer = (send: () => void) => () => {
    setRequest(null);
    send();
  };
  // The button texts get no default here, because `||` further down also replaces an empty text
  // with the standard one.
  const { title = '', content = '', cancelText, confirmText } = request;
  // The merge is shallow: an entry in styleThemeStyles replaces the whole entry of the theme. A
  // title given as just a color loses its margin, size and weight.
  const styles = { ...createTheme(request.styleTheme === 'dark'), ...request.styleThemeStyles };
  // The request's own render wins over the app-wide default, and that one over the plain layout.
  // Whichever is taken is drawn inside `root`, so the dimmed, centered backdrop stays.
  const render = request.render ?? getDefaultCustomRender() ?? renderPlain;
  return (
    <Animated.View ref={layer} role="dialog" style={[StyleSheet.absoluteFill, { opacity }]}>
      <View style={styles.root}>
        {render({
          showModalOption: {
            ...request,
            title: t(title),
            content: t(content),
            cancelText: t(cancelText || '取消'),
            confirmText: t(confirmText || '确认'),
          },
          styles,
          handleConfirm: answer(dialogs.confirm),
          handleCancel: answer(dialogs.cancel),
        })}
      </View>
    </Animated.View>
  );
}

/**
 * Gets texts that are already translated and handlers that close the dialog themselves, so it only
 * lays them out.
 */
function renderPlain({ showModalOption, styles, handleConfirm, handleCancel }: DialogRenderContext) {
  // Leaving showCancel out gives both buttons; it takes an explicit false, or another falsy value
  // such as null, to drop the cancel button.
  const { title, content, showCancel = true, cancelText, confirmText } = showModalOption;
  return (
    <View style={styles.container}>
      {Boolean(title) && <Text style={styles.title}>{title}</Text>}
      <Text style={title ? styles.content : styles.contentNoTitle}>{content}</Text>
      <View style={styles.buttonContainer}>
        {showCancel && (
          <View style={styles.buttonCancel} onClick={handleCancel}>
            <Text style={styles.cancelText}>{cancelText}</Text>
          </View>
        )}
        <View style={styles.buttonConfirm} onClick={handleConfirm}>
          <Text style={styles.confirmText}>{confirmText}</Text>
        </View>
      </View>
    </View>
  );
}

function createTheme(isDark: boolean): DialogStyles {
  const choose = (light: string, dark: string) => (isDark ? dark : light);
  // Shared by the line above the buttons and the one between them.
  const line = choose('#f8f8f8', '#333');
  // With flex 1 two buttons share the row equally, and a lone confirm button fills it.
  const button = { flex: 1, alignItems: 'center', justifyContent: 'center' };
  const buttonText = { fontSize: 16, fontWeight: 'bold', textAlign: 'center' };
  return {
    root: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
    container: {
      width: 300,
      borderRadius: 10,
      alignItems: 'center',
      backgroundColor: choose('#FFF', '#222'),
    },
    title: { marginTop: 20, fontSize: 18, fontWeight: 'bold', color: choose('#111', '#fff') },
    content: {
      maxWidth: 250,
      marginVertical: 30,
      fontSize: 16,
      textAlign: 'center',
      color: choose('#666', '#ddd'),
    },
    contentNoTitle: { marginVertical: 30, fontSize: 16, color: choose('#111', '#ddd') },
    buttonContainer: {
      flexDirection: 'row',
      width: '100%',
      height: 50,
      borderTopWidth: 1,
      borderTopColor: line,
    },
    buttonCancel: { ...button, borderRightWidth: 1, borderRightColor: line },
    cancelText: { ...buttonText, color: '#666' },
    buttonConfirm: button,
    confirmText: { ...buttonText, color: '#2196f3' },
  };
}
