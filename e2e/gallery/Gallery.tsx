import { type ComponentType, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActionSheetProvider } from '#/kit/actionSheet';
import { GestureRoot, ModalHost } from '#/kit/elements';
import { FloatingRoot } from '#/kit/floating';
import { splash } from '#/platform/splash';

import { Catalogue } from './Catalogue';
import { Days } from './Days';
import { Facilities } from './Facilities';
import { Gestures } from './Gestures';
import { InlineVideo } from './InlineVideo';
import { Inputs } from './Inputs';
import { Lists, LongList } from './Lists';
import { Media } from './Media';
import { Paged } from './Paged';
import { Pictures } from './Pictures';
import { Players } from './Players';
import { Presses } from './Presses';
import { Richtext } from './Richtext';
import { Rulers } from './Rulers';
import { Shared } from './Shared';
import { Sheets } from './Sheets';
import { Smalls } from './Smalls';
import { Sorting } from './Sorting';
import { Streams } from './Streams';
import { Timeline } from './Timeline';
import { Wheels } from './Wheels';

/** What a part of the gallery prints below itself: every event, the latest first. */
export type Print = (name: string, value?: unknown) => Promise<void>;

const parts: Record<string, ComponentType<{ print: Print }>> = {
  Presses,
  Facilities,
  Inputs,
  Wheels,
  Sheets,
  Lists,
  LongList,
  Media,
  Streams,
  Paged,
  Pictures,
  Players,
  Richtext,
  InlineVideo,
  Days,
  Catalogue,
  Timeline,
  Smalls,
  Gestures,
  Rulers,
  Sorting,
  Shared,
};

// In the bench's phone it lies over all until the app says otherwise.
splash.hide();

const Part = parts[location.search.slice(1)];

/** Every element with its events, one part for each name after the "?" of the address. */
export default function Gallery() {
  const [lines, setLines] = useState<string[]>([]);
  const print: Print = async (event, value) =>
    setLines((before) => [value === undefined ? event : `${event} ${JSON.stringify(value)}`, ...before]);
  return (
    <GestureRoot style={styles.root}>
      <FloatingRoot>
        <ActionSheetProvider>
          <ModalHost>
            <View style={styles.part}>
              {Part ? (
                <Part print={print} />
              ) : (
                Object.keys(parts).map((part) => (
                  <Text key={part} style={styles.link} onPress={() => (location.search = part)}>
                    {part}
                  </Text>
                ))
              )}
            </View>
            <ScrollView style={styles.log} testID="log">
              {lines.map((line, index) => (
                <Text key={lines.length - index}>{line}</Text>
              ))}
            </ScrollView>
          </ModalHost>
        </ActionSheetProvider>
      </FloatingRoot>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({
  root: { backgroundColor: '#F8F8F8' },
  part: { flex: 1 },
  link: { padding: 16, fontSize: 18 },
  log: { flexGrow: 0, height: 110, backgroundColor: '#EEEEEE' },
});
