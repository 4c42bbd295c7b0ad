/*
 * Renders a scrollable report with the page key and the stack trace as selectable text, so that a
 * user can copy both for the developer.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';

import { useCtrans } from '#/services/translations';

/** In place of a page that failed to render. */
export function PageErrorFallback({
  pageKey,
  error,
  onBack,
}: {
  /**
   * Appended as it is to the translated label, so it is never looked up in the translations.
   */
  pageKey: string;
  /**
   * Only its `stack` is shown; without one the grey box stays empty.
   */
  error: Error;
  /** The page's own back arrow has gone with the page. */
  onBack?: () => void;
}) {
  const { t } = useCtrans();
  return (
    <ScrollView style={styles.page}>
      <Text style={styles.title}>{t('页面出现错误，请联系开发者')}</Text>
      <Text selectable style={styles.key}>
        {t('页面: ') + pageKey}
      </Text>
      <Text selectable style={styles.stack}>
        {error.stack}
      </Text>
      {onBack && (
        <Text accessibilityRole="button" style={styles.back} onPress={onBack}>
          {t('返回')}
        </Text>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, marginTop: 100, marginHorizontal: 10 },
  title: { color: 'red', fontWeight: 'bold', fontSize: 16 },
  key: { fontSize: 12, marginVertical: 8 },
  stack: { fontSize: 10, backgroundColor: '#EEEEEE', padding: 8 },
  back: { fontSize: 16, color: '#2196F3', textAlign: 'center', padding: 16 },
});
