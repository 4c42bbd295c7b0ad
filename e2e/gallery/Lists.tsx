import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { type ScrollHandle, ScrollView, ShadowView, Swiper, Text, View, ViewFor } from '#/kit/elements';

import { type Print } from './Gallery';

const rowsOf = (count: number) => Array.from({ length: count }, (_, id) => ({ id, isOn: false }));
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export function Lists({ print }: { print: Print }) {
  const [rows, setRows] = useState(() => rowsOf(20));
  const list = useRef<ScrollHandle>(null);
  return (
    <>
      <Swiper
        style={styles.banner}
        testID="swiper"
        data={['#FFD355', '#8FB8E8', '#F7A6B8']}
        loop
        showPagination
        renderItem={(color, index) => (
          <View style={[styles.page, { backgroundColor: color }]} onClick={() => print('page click', index)}>
            <Text>page {index}</Text>
          </View>
        )}
        onChange={({ detail }) => print('page', detail.current)}
      />
      <ScrollView scrollX style={styles.strip} testID="strip">
        {rowsOf(20).map(({ id }) => (
          <View key={id} style={styles.tile}>
            <Text>{id}</Text>
          </View>
        ))}
      </ScrollView>
      <View style={styles.button} onClick={() => list.current!.scrollTo({ top: 0, animated: true })}>
        <Text>to the top</Text>
      </View>
      <ScrollView
        ref={list}
        testID="list"
        style={styles.list}
        refresherEnabled
        onRefresherRefresh={async () => {
          void print('refresh');
          await pause(500);
          setRows(rowsOf(20));
          void print('refreshed');
        }}
        onScrollToLower={() => {
          void print('lower', rows.length);
          if (rows.length < 60) setRows(rowsOf(rows.length + 20));
        }}
      >
        <ViewFor id="ViewFor1" each={() => rows}>
          {(row) => (
            <ShadowView>
              <View style={styles.row} onClick={() => print('row', row.id)}>
                <Text>row {row.id}</Text>
              </View>
            </ShadowView>
          )}
        </ViewFor>
      </ScrollView>
    </>
  );
}

/** 500 rows as rich as those of a video list; a tap changes one record in place. */
export function LongList() {
  const [rows] = useState(() => rowsOf(500));
  const [, redraw] = useState(0);
  // As a page's own handlers do, they stay the same at every render.
  const [toggles] = useState(() => {
    const toggle = (row: (typeof rows)[number]) => () => {
      row.isOn = !row.isOn;
      redraw((count) => count + 1);
    };
    return new Map(rows.map((row) => [row, toggle(row)]));
  });
  return (
    <ScrollView testID="long" style={styles.list}>
      <ViewFor id="ViewFor2" each={() => rows}>
        {(row) => (
          <View style={styles.videoRow}>
            <View style={styles.poster} />
            <View style={styles.texts}>
              <Text style={styles.title}>精彩视频 {row.id}</Text>
              <Text style={styles.note}>2024-03-05 12:30</Text>
              <View style={styles.tags}>
                <Text style={styles.note}>01:15</Text>
                <Text style={styles.note}>小橘</Text>
              </View>
            </View>
            <View
              accessibilityLabel={`star ${row.id}`}
              style={[styles.star, row.isOn && styles.on]}
              onClick={toggles.get(row)}
            />
          </View>
        )}
      </ViewFor>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  banner: { height: 120 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  strip: { flexGrow: 0, height: 60 },
  tile: {
    width: 60,
    height: 52,
    margin: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFF1C6',
  },
  button: { alignSelf: 'flex-start', padding: 8, backgroundColor: '#FFD355' },
  list: { flex: 1 },
  row: { margin: 6, padding: 16, borderRadius: 10, backgroundColor: '#FFFFFF' },
  videoRow: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: '#FFFFFF' },
  poster: { width: 96, height: 72, borderRadius: 4, backgroundColor: '#FFF1C6' },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 15 },
  note: { fontSize: 12, color: '#999999' },
  tags: { flexDirection: 'row', gap: 8 },
  star: { width: 24, height: 24, borderRadius: 12, backgroundColor: '#E8E8E8' },
  on: { backgroundColor: '#FFD355' },
});
