import { ScrollView, StyleSheet, Text } from 'react-native';

/** In place of a page whose drawing has failed; back still works. */
export function PageErrorFallback({ pageKey, error }: { pageKey: string; error: Error }) {
  return (
    <ScrollView style={styles.page}>
      <Text style={styles.title}>页面出现错误，请联系开发者</Text>
      <Text selectable style={styles.key}>
        页面: {pageKey}
      </Text>
      <Text selectable style={styles.stack}>
        {error.stack}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, marginTop: 100, marginHorizontal: 10 },
  title: { color: 'red', fontWeight: 'bold', fontSize: 16 },
  key: { fontSize: 12, marginVertical: 8 },
  stack: { fontSize: 10, backgroundColor: '#F5F5F5', padding: 8 },
});
