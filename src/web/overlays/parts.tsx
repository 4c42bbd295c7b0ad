import { type ReactNode } from 'react';
import { ActivityIndicator, Image, StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { useCover } from '#/kit/cover';
import { PivoracImage, Text, View } from '#/kit/elements';
import { useBackKey } from '#/runtime/overlays/useBackKey';
import { useCtrans } from '#/services/translations';

interface MaskProps {
  /** Dims the screen below; it takes no touches either way. */
  mask?: boolean;
  onClick?: () => void;
  children?: ReactNode;
}

export function Mask({ mask, onClick, children }: MaskProps) {
  return (
    <View accessibilityRole="none" style={[styles.mask, mask && styles.dimmed]} onClick={onClick}>
      {children}
    </View>
  );
}

interface BoxProps {
  title: string;
  mask: boolean;
  /** For a tap, which only an overlay without a mask takes. */
  hide: () => void;
}

function Box({ title, mask, hide, children }: BoxProps & { children?: ReactNode }) {
  return (
    <Mask mask={mask} onClick={mask ? undefined : hide}>
      <View style={styles.box}>
        {children}
        {!!title && <Text style={styles.boxText}>{title}</Text>}
      </View>
    </Mask>
  );
}

export const Loading = (props: BoxProps) => (
  <Box {...props}>
    <ActivityIndicator color="#FFF" />
  </Box>
);

const marks: Record<string, string> = { success: 'check', error: 'close' };

export function Toast({ icon, ...props }: BoxProps & { icon: string }) {
  if (icon === 'loading') return <Loading {...props} />;
  const mark = Object.hasOwn(marks, icon) ? marks[icon] : undefined;
  return <Box {...props}>{!!mark && <PivoracImage src={mark} color="#FFF" style={styles.mark} />}</Box>;
}

export interface DialogProps {
  title: string;
  content: string;
  confirmText: string;
  confirmColor: string;
  cancelText: string;
  cancelColor: string;
  onConfirm: () => void;
  onCancel: () => void;
}

export function Modal(props: DialogProps) {
  const { title, content, confirmText, confirmColor, cancelText, cancelColor, onConfirm, onCancel } = props;
  const { t } = useCtrans();
  const layer = useCover(true);
  useBackKey(() => {
    onCancel();
    return true;
  });
  return (
    <View ref={layer} style={StyleSheet.absoluteFill}>
      <Mask mask>
        <View style={styles.dialog}>
          {!!title && <Text style={styles.title}>{title}</Text>}
          <Text style={styles.content}>{content}</Text>
          <View style={styles.buttons}>
            <View style={styles.button} onClick={onCancel}>
              <Text style={[styles.buttonText, { color: cancelColor }]}>{t(cancelText)}</Text>
            </View>
            <View style={[styles.button, styles.confirm]} onClick={onConfirm}>
              <Text style={[styles.buttonText, { color: confirmColor }]}>{t(confirmText)}</Text>
            </View>
          </View>
        </View>
      </Mask>
    </View>
  );
}

export interface ShareItem {
  /** Address of a picture. */
  icon: string;
  name: string;
}

export interface ShareProps {
  title: string;
  content: string;
  items: readonly ShareItem[];
  onSelect: (choice: { index: number; item: ShareItem }) => void;
  hide: () => void;
}

export function Share({ title, content, items, onSelect, hide }: ShareProps) {
  const { t } = useCtrans();
  const layer = useCover(true);
  useBackKey(() => {
    hide();
    return true;
  });
  return (
    <View ref={layer} style={StyleSheet.absoluteFill}>
      <Mask mask onClick={hide}>
        <View style={styles.sheet}>
          <Text style={styles.sheetTitle}>{t(title)}</Text>
          {!!content && <Text style={styles.sheetText}>{content}</Text>}
          <View style={styles.items}>
            {items.map((item, index) => (
              <View key={index} style={styles.item} onClick={() => onSelect({ index, item })}>
                <Image source={{ uri: item.icon }} style={styles.itemIcon} />
                <Text style={styles.itemName}>{item.name}</Text>
              </View>
            ))}
          </View>
        </View>
      </Mask>
    </View>
  );
}

const LINE = '#E5E5E5';

const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  box: {
    width: 150,
    height: 150,
    padding: 12,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  boxText: { color: '#FFF', fontSize: 14, lineHeight: 20, textAlign: 'center' },
  mark: { width: 30, height: 30 },
  dialog: { width: 280, borderRadius: 6, overflow: 'hidden', backgroundColor: colors.card },
  title: {
    marginTop: 20,
    paddingHorizontal: 20,
    color: colors.text,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  content: { padding: 20, color: colors.secondary, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: LINE },
  button: { flex: 1, paddingVertical: 14 },
  confirm: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: LINE },
  buttonText: { fontSize: 16, textAlign: 'center' },
  sheet: { position: 'absolute', bottom: 0, width: '100%', height: 200, backgroundColor: colors.card },
  sheetTitle: {
    padding: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: LINE,
    color: colors.text,
    fontSize: 15,
    textAlign: 'center',
  },
  sheetText: { marginTop: 8, paddingHorizontal: 16, color: colors.secondary, fontSize: 13 },
  items: { flexDirection: 'row', padding: 16, gap: 20 },
  item: { alignItems: 'center', gap: 6 },
  itemIcon: { width: 50, height: 50 },
  itemName: { color: colors.secondary, fontSize: 12 },
});
