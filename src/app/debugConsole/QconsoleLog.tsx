/*
 * Lists the console lines that getLogs returns, with their count and an action that clears them.
 * useLog supplies the lines, LogList lays them out, and a long press on a line copies its
 * formatted text.
 */
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { Text, View } from '#/kit/elements';
import { clearLogs, getLogs, type LogLine } from '#/kit/logs';
import { handleCopy } from '#/runtime/api/clipboard';
import { formatLogToObject } from '#/services/logText';

import { Action, LogList, useLog } from './parts';

/**
 * memo skips lines whose object is unchanged, so a list that renders again does not format the old
 * ones anew.
 */
const Line = memo(function Line({ line }: { line: LogLine }) {
  const { text, color } = useMemo(() => formatLogToObject(line), [line]);
  return (
    <View style={styles.line} onLongPress={() => handleCopy(text)}>
      <Text style={{ color, fontSize: 11 }}>{text}</Text>
    </View>
  );
});

/** What the app has written to the console. */
export function QconsoleLog() {
  const lines = useLog('log', getLogs);
  return (
    <LogList
      summary={`共 ${lines.length} 条日志`}
      endActions={<Action text="清空全部" onClick={clearLogs} />}
      lines={lines}
      renderLine={(line) => <Line line={line} />}
    />
  );
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 8, paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: '#F4F4F4' },
});
