/*
 * Tells that an address leads nowhere and offers a way to the tabs. The link pops to the Root
 * screen that lies beneath instead of pushing another, so this screen leaves the stack and the
 * back key can't return to it.
 */
import { StackActions } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { Text, View } from '#/kit/elements';
import { type ScreenProps } from '#/runtime/createPage';

/** For an address that no page has. */
export function NotFoundScreen({ navigation }: ScreenProps) {
  return (
    <View style={styles.page}>
      <Text style={styles.title}>This screen not exist.</Text>
      <View
        accessibilityRole="link"
        style={styles.link}
        onClick={() => navigation.dispatch(StackActions.popTo('Root'))}
      >
        <Text style={styles.linkText}>Go to home screen!</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  title: { fontSize: 20, fontWeight: 'bold' },
  link: { marginTop: 15, paddingVertical: 15 },
  linkText: { fontSize: 14, color: '#2E78B7' },
});
