/*
 * Draws the debug console as a panel at the bottom of the screen, with a bar of tabs above the
 * chosen panel. The tabs object drives both: its entries make the bar, and the selected key picks
 * the component to show. The bar also holds the action that switches debugging off and leaves the
 * app.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';

import { SafeAreaSpacer } from '#/components/Spacers';
import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { app } from '#/platform/app';
import { showModal } from '#/runtime/api/dialogs';
import { hideQconsole } from '#/runtime/api/navigator';

import { Action } from './parts';
import { QconsoleAbout } from './QconsoleAbout';
import { QconsoleCtrans } from './QconsoleCtrans';
import { QconsoleLog } from './QconsoleLog';
import { QconsoleNetwork } from './QconsoleNetwork';
import { QconsoleStorage } from './QconsoleStorage';

/**
 * The order here is the order in the bar. satisfies checks the entries yet keeps their exact keys,
 * from which Tab is made, so a new tab needs just a new entry.
 */
const tabs = {
  log: { label: '日志', Panel: QconsoleLog },
  network: { label: '网络', Panel: QconsoleNetwork },
  storage: { label: '存储', Panel: QconsoleStorage },
  ctrans: { label: '翻译', Panel: QconsoleCtrans },
  about: { label: '关于', Panel: QconsoleAbout },
} satisfies Record<string, { label: string; Panel: ComponentType }>;
type Tab = keyof typeof tabs;

async function disable(): Promise<void> {
  const { confirm } = await showModal({
    title: '提示',
    content: 'qConsole 禁用成功！App 下次启动时自动关闭调试',
    confirmText: '立即退出',
  });
  // Any answer but the confirm button leaves the console switched on and the app running.
  if (!confirm) return;
  // The phone keeps the app running.
  hideQconsole();
  app.exit();
}

/** The panel of the debug console. Whatever it shows is masked already where it is kept or read. */
export function Qconsole() {
  const [selected, setSelected] = useState<Tab>('log');
  // One panel is mounted at a time. Changing tabs discards the state of the old one, such as the
  // exchange expanded in the network tab.
  const { Panel } = tabs[selected];
  return (
    <View style={styles.panel}>
      <View style={styles.bar}>
        {Object.entries(tabs).map(([key, { label }]) => (
          <View
            key={key}
            accessibilityRole="tab"
            accessibilityState={{ selected: key === selected }}
            onClick={() => setSelected(key as Tab)}
            style={[styles.tab, key === selected && styles.selected]}
          >
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
        <View style={styles.gap} />
        <Action text="禁用调试" onClick={disable} />
      </View>
      <View style={styles.content}>
        <Panel />
      </View>
      <SafeAreaSpacer />
    </View>
  );
}

/**
 * The empty gap in the bar takes up the free width and so pushes the last action to the right
 * edge.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 480,
    backgroundColor: colors.card,
    boxShadow: '0 0 12px rgba(0, 0, 0, 0.2)',
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.hairline,
  },
  tab: { paddingHorizontal: 10, paddingVertical: 10, borderBottomWidth: 2, borderBottomColor: 'transparent' },
  selected: { borderBottomColor: '#2196f3' },
  label: { fontSize: 13 },
  gap: { flex: 1 },
  content: { flex: 1 },
});
