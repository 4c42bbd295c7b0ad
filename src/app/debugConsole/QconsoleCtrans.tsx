/*
 * Lists the untranslated texts in sorted order, read anew at each render. The list on screen is
 * numbered, but a long press copies the bare texts: 'a' and 'b' show as '1: a' and '2: b' and are
 * copied as two lines without numbers.
 */
import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { handleCopy } from '#/runtime/api/clipboard';
import { getMissTexts } from '#/services/translations';

/** The texts that still lack a translation. */
export function QconsoleCtrans() {
  const texts = getMissTexts().sort();
  return (
    <ScrollView style={styles.list} showScrollbar>
      <Text style={styles.text}>下面显示了全部未翻译的文本，长按可复制全部文本</Text>
      <View style={styles.block} onLongPress={() => handleCopy(texts.join('\n'))}>
        <Text style={styles.text}>{texts.map((text, index) => `${index + 1}: ${text}`).join('\n')}</Text>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, padding: 8 },
  // Also without a text there is something to press.
  block: { minHeight: 24, marginTop: 8, borderBottomWidth: 1, borderBottomColor: colors.hairline },
  text: { fontSize: 12 },
});
