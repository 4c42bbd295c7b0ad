/*
 * Lists the recorded exchanges with the server, expands one of them at a time, and can export them
 * all. Entries come through useLog, and the component holds the id of the expanded one. An export
 * writes the entries to a temporary file, uploads it and puts the resulting address on the
 * clipboard.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { files } from '#/platform/files';
import { handleCopy } from '#/runtime/api/clipboard';
import { formatNetlogToObject } from '#/services/logText';
import { clearNetlogs, getNetlogs, type NetlogEntry } from '#/services/netlog';
import { uploadFile } from '#/services/uploads';

import { Action, LogList, useLog } from './parts';

/** Stores the exchanges as a file and copies its address. */
async function exportEntries(entries: NetlogEntry[]): Promise<void> {
  // Named after the current millisecond. If the write fails, the error leaves before the try
  // block, and neither upload nor removal is attempted.
  const uri = `${files.documentDirectory}${Date.now()}.txt`;
  await files.writeText(uri, JSON.stringify({ type: 'netlogs', items: entries }));
  try {
    const stored = await uploadFile({ uri, type: 'text/plain', name: 'netlogs.txt' });
    // An upload that answers without an address leaves the clipboard as it was.
    if (stored?.data?.url) await handleCopy(stored.data.url);
  } finally {
    // Runs after success and failure alike. The removal is not awaited, and its own error is
    // caught here, so it cannot hide an error of the upload.
    files.remove(uri).catch((error) => console.log('QconsoleNetwork: remove', error));
  }
}

function Entry({
  entry,
  isExpanded,
  onClick,
}: {
  entry: NetlogEntry;
  isExpanded: boolean;
  onClick: () => void;
}) {
  const shown = formatNetlogToObject(entry, isExpanded);
  const { color } = shown;
  // Copies the parts with a blank line between them. The id, state and duration shown in the head
  // are left out.
  const copyAll = () =>
    handleCopy(
      [
        shown.dateDisplay,
        entry.url,
        shown.headersDisplay,
        shown.bodyDisplay,
        shown.responseHeadersDisplay,
        shown.responseDisplay,
      ].join('\n\n'),
    );
  return (
    <View style={[styles.entry, isExpanded && styles.expanded]} onClick={onClick}>
      <View style={styles.head}>
        <Text style={[styles.text, styles.id]}>{entry.id}</Text>
        <Text style={styles.text}>{shown.dateDisplay}</Text>
        <Text style={[styles.text, { color }]}>{`${entry.state}:${entry.status}`}</Text>
        <Text style={styles.text}>{`${entry.took}ms`}</Text>
        <View style={styles.gap} />
        <Text style={styles.text}>{isExpanded ? '收起' : '展开'}</Text>
      </View>
      <Text style={styles.text}>{entry.url}</Text>
      {isExpanded && (
        <View onLongPress={copyAll} onClick={onClick}>
          <Text style={[styles.text, { color }]}>{`请求头: ${shown.headersDisplay}`}</Text>
          <Text style={[styles.text, { color }]}>{`请求体: ${shown.bodyDisplay}`}</Text>
          <Text style={[styles.text, { color }]}>{`返回头: ${shown.responseHeadersDisplay}`}</Text>
          <Text style={[styles.text, { color }]}>{`返回内容: ${shown.responseDisplay}`}</Text>
        </View>
      )}
    </View>
  );
}

/** The last exchanges with the server. */
export function QconsoleNetwork() {
  const entries = useLog('network', getNetlogs);
  // A single id, so expanding one entry collapses another: with 1 open, a click on 2 sets 2, and a
  // second click on 2 sets null.
  const [expandedId, setExpandedId] = useState<number | null>(null);
  // A ref changes at once, whereas state would still hold the old value for a second tap that
  // comes before the next render.
  const isExporting = useRef(false);

  async function startExport() {
    if (isExporting.current) return;
    isExporting.current = true;
    try {
      await exportEntries(entries);
    } catch (error) {
      // The error ends here, and the finally below frees the flag, so the user can try the export
      // again.
      console.log('QconsoleNetwork: export', error);
    } finally {
      isExporting.current = false;
    }
  }

  return (
    <LogList
      summary={`共 ${entries.length} 条网络请求`}
      actions={<Action text="导出" onClick={startExport} />}
      endActions={
        <>
          <Action text="清空全部" onClick={clearNetlogs} />
          <Action text="全部收起" onClick={() => setExpandedId(null)} />
        </>
      }
      lines={entries}
      openId={expandedId}
      renderLine={(entry) => (
        <Entry
          entry={entry}
          isExpanded={entry.id === expandedId}
          onClick={() => setExpandedId(entry.id === expandedId ? null : entry.id)}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  gap: { flex: 1 },
  entry: { padding: 8, gap: 4, borderBottomWidth: 1, borderBottomColor: colors.hairline },
  expanded: { backgroundColor: '#F4F4F4' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { fontSize: 11 },
  id: { fontWeight: 'bold' },
});
