/*
 * Puts a text, a button and a long run of one picture into a scroll view, as a plain component
 * without createPage.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { Image, Text, View } from '#/kit/elements';
import { qiniu } from '#/kit/formatters';
import { createPmFunc } from '#/kit/resize';
import { statusBar } from '#/platform/statusBar';

/**
 * Made as the module loads, since the styles below are computed then.
 */
const pm = createPmFunc();

/** A fixed page that shows whether texts, buttons and pictures render as they should. */
export default function DebugScreen() {
  // Runs once after mounting. What set returns becomes React's clean-up, so it has to be a
  // function or nothing.
  useEffect(() => statusBar.set('dark', '#FFF'), []);
  // 640 by 480 is twice the picture style's 320 by 240 before scaling, in the same proportions;
  // the 101 entries share this source.
  const sample = qiniu('camera-living.webp', 'e,640,480');
  return (
    <ScrollView style={styles.page}>
      <Text style={styles.title}>这是一个文本组件</Text>
      <View type="button" style={styles.button}>
        <Text style={styles.buttonText}>测试按钮</Text>
      </View>
      {Array.from({ length: 101 }, (_, index) => (
        <Image key={index} source={sample} style={styles.picture} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  title: { marginTop: pm(10), fontSize: pm(12), textAlign: 'center' },
  button: {
    width: pm(200),
    height: pm(30),
    marginTop: pm(10),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2196F3',
  },
  buttonText: { color: '#FFFFFF', fontSize: pm(12) },
  picture: { width: pm(320), height: pm(240), marginTop: pm(10) },
});
