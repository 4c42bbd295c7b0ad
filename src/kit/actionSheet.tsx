import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';

import { Modal, ModalHost, Text, View } from './elements';
import { useInsets } from './insets';

export interface ActionSheetOptions {
  title?: string;
  options: readonly string[];
  cancelButtonIndex?: number;
}
type Answer = (index: number) => void;
interface Request extends ActionSheetOptions {
  answer: Answer;
}

let show: ((request: Request | null) => void) | undefined;

/** Calls back exactly once: for mask and back key with the cancel entry, or -1 without one. */
export function showActionSheetWithOptions(sheet: ActionSheetOptions, callback: Answer): void {
  let isAnswered = false;
  const answer: Answer = (index) => {
    if (isAnswered) return;
    isAnswered = true;
    callback(index);
  };
  if (show) show({ ...sheet, answer });
  else answer(cancelOf(sheet));
}

/** As the cancel entry does: the page that asks has been left. */
export const closeActionSheet = () => show?.(null);

const cancelOf = ({ cancelButtonIndex = -1 }: ActionSheetOptions) => cancelButtonIndex;

/** Once around the app: choices are offered above it. */
export function ActionSheetProvider({ children }: { children?: ReactNode }) {
  const [request, setRequest] = useState<Request | null>(null);
  useEffect(() => {
    show = (next) =>
      setRequest((waiting) => {
        waiting?.answer(cancelOf(waiting));
        return next;
      });
    return () => void (show = undefined);
  }, []);

  const choose = (index: number) => {
    setRequest(null);
    request?.answer(index);
  };
  return (
    <ModalHost>
      {children}
      <Modal
        value={request}
        maskClosable
        onValueChange={() => request && choose(cancelOf(request))}
        rootStyle={styles.root}
      >
        {request && <Choices {...request} choose={choose} />}
      </Modal>
    </ModalHost>
  );
}

function Choices({ title, options, cancelButtonIndex, choose }: Request & { choose: Answer }) {
  return (
    <View style={[styles.sheet, { paddingBottom: useInsets().bottom }]}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      {options.map((option, index) => (
        <View
          key={index}
          style={[styles.option, index === cancelButtonIndex && styles.cancel]}
          pressedStyle={styles.pressed}
          onClick={() => choose(index)}
        >
          <Text style={styles.text}>{option}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  root: { justifyContent: 'flex-end', alignItems: 'stretch' },
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: colors.card,
  },
  title: { padding: 16, color: colors.caption, fontSize: 13, textAlign: 'center' },
  option: {
    alignItems: 'center',
    paddingVertical: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.hairline,
    backgroundColor: colors.card,
  },
  cancel: { borderTopWidth: 8, borderColor: colors.page },
  pressed: { backgroundColor: colors.page },
  text: { color: colors.text, fontSize: 16 },
});
