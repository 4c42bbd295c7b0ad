import { type ReactElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { logEvents } from '#/kit/logs';
import { handleCopy } from '#/runtime/api/clipboard';
import { formatUnknown } from '#/services/logText';

export function Action({ text, onClick }: { text: string; onClick: () => unknown }) {
  return (
    <View accessibilityRole="button" style={styles.action} onClick={onClick}>
      <Text style={styles.actionText}>{text}</Text>
    </View>
  );
}

interface Block {
  label: string;
  value: unknown;
  color?: string;
}

/** Facts below one another, each copied by a long press. */
export function Blocks({ read }: { read: () => Block[] }) {
  const [blocks] = useState(() =>
    read().map(({ value, ...block }) => ({
      ...block,
      text: typeof value === 'string' ? value : formatUnknown(value),
    })),
  );
  return (
    <ScrollView style={styles.list} showScrollbar>
      {blocks.map(({ label, text, color }) => (
        <View key={label} style={styles.block} onLongPress={() => handleCopy(text)}>
          <Text style={[styles.text, { color }]}>{label + text}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

interface LogLine {
  id: number;
}

/** A copy of a log that follows its changes. However many come at once, the console renders once. */
export function useLog<Line extends LogLine>(event: 'log' | 'network', read: () => Line[]): Line[] {
  const [lines, setLines] = useState(() => [...read()]);
  useEffect(() => {
    let waiting: ReturnType<typeof setTimeout> | undefined;
    const stop = logEvents.on(event, () => {
      waiting ??= setTimeout(() => {
        waiting = undefined;
        setLines([...read()]);
      });
    });
    return () => {
      stop();
      clearTimeout(waiting);
    };
  }, [event, read]);
  return lines;
}

const FOLLOW_MS = 200;
/** Until a line that was opened has its new height. */
const OPEN_MS = 50;

interface LogListProps<Line> {
  summary: string;
  /** Further actions: beside the summary, and before "返回底部". */
  actions?: ReactNode;
  endActions?: ReactNode;
  lines: Line[];
  /** Line that has been opened, whose beginning comes into view. */
  openId?: number | null;
  renderLine: (line: Line) => ReactElement;
}

/** The lines of a log. It follows the end as lines are added. */
export function LogList<Line extends LogLine>({
  summary,
  actions,
  endActions,
  lines,
  openId,
  renderLine,
}: LogListProps<Line>) {
  const list = useRef<FlatList<Line>>(null);
  // Rendered from its end upwards, the list knows where the end is without measuring every line.
  const newestFirst = useMemo(() => [...lines].reverse(), [lines]);
  const moveToEnd = () => list.current?.scrollToOffset({ offset: 0, animated: true });
  const lastId = lines.at(-1)?.id;
  useEffect(() => {
    const timer = setTimeout(moveToEnd, FOLLOW_MS);
    return () => clearTimeout(timer);
  }, [lastId]);
  useEffect(() => {
    const timer = setTimeout(() => {
      const index = newestFirst.findIndex(({ id }) => id === openId);
      if (index >= 0) list.current?.scrollToIndex({ index, viewPosition: 1 });
    }, OPEN_MS);
    return () => clearTimeout(timer);
    // Lines that come later move nothing.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [openId]);
  return (
    <>
      <View style={styles.bar}>
        <Text style={styles.summary}>{summary}</Text>
        {actions}
        <View style={styles.gap} />
        {endActions}
        <Action text="返回底部" onClick={moveToEnd} />
      </View>
      <FlatList
        ref={list}
        inverted
        // A line that has left the rendered part since the tap stays where it is.
        onScrollToIndexFailed={() => {}}
        style={styles.list}
        contentContainerStyle={styles.fromTop}
        data={newestFirst}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => renderLine(item)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  action: { paddingHorizontal: 8, paddingVertical: 8 },
  actionText: { color: '#2196f3', fontSize: 12 },
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8, backgroundColor: colors.page },
  summary: { fontSize: 12, color: '#333' },
  gap: { flex: 1 },
  list: { flex: 1 },
  fromTop: { flexGrow: 1, justifyContent: 'flex-end' },
  block: { padding: 8, borderBottomWidth: 1, borderBottomColor: colors.hairline },
  text: { fontSize: 12 },
});
