import { type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { type DialogRenderContext, setDefaultCustomRender } from '#/runtime/overlays/requests';
import { useBackKey } from '#/runtime/overlays/useBackKey';

/** The look of the app's dialogs: one text and buttons; the phone's back key cancels. */
function Dialog({ showModalOption, handleConfirm, handleCancel }: DialogRenderContext): ReactNode {
  const { title, content, showCancel = true, cancelText, confirmText } = showModalOption;
  useBackKey(() => {
    handleCancel();
    return true;
  });
  return (
    <View style={styles.box}>
      <Text style={styles.content}>{content || title}</Text>
      <View style={styles.buttons}>
        {showCancel && (
          <View style={[styles.button, styles.cancel]} accessibilityRole="button" onClick={handleCancel}>
            <Text style={[styles.label, styles.cancelLabel]}>{cancelText}</Text>
          </View>
        )}
        <View style={styles.button} accessibilityRole="button" onClick={handleConfirm}>
          <Text style={styles.label}>{confirmText}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 300, borderRadius: 10, alignItems: 'center', backgroundColor: colors.card },
  content: {
    maxWidth: 280,
    marginVertical: 28,
    fontSize: 14,
    fontWeight: '600',
    color: '#333',
    textAlign: 'center',
  },
  buttons: {
    flexDirection: 'row',
    width: '100%',
    height: 48,
    borderTopWidth: 1,
    borderTopColor: colors.page,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cancel: { borderRightWidth: 1, borderRightColor: colors.page },
  label: { fontSize: 14, fontWeight: '600', color: colors.text },
  cancelLabel: { color: colors.caption },
});

setDefaultCustomRender((context) => <Dialog {...context} />);

/** Renders nothing: loading this file gives the app's dialogs their look. */
export function ControlComponent(_props: { navigationColor?: string }) {
  return null;
}
