import { clipboard } from '#/platform/clipboard';

import { showToast } from './dialogs';
import { ok } from './result';

export async function getClipboardData() {
  return { data: await clipboard.getText() };
}

/** Rejects when the clipboard did not take the text. */
export async function setClipboardData({ data }: { data: string }) {
  await clipboard.setText(data);
  return ok('setClipboardData');
}

/** Copies, and tells the user how it went. */
export async function handleCopy(text: string): Promise<void> {
  const isCopied = await clipboard.setText(text).then(
    () => true,
    () => false,
  );
  showToast({ title: isCopied ? '复制成功' : '复制失败' });
}
