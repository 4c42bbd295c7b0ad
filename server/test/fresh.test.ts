/*
 * Checks what a server makes of the data folder it starts on: records from the run before, a
 * version mark with nothing else, or files of other versions. Records lie in a subfolder named
 * after RECORDS or, in the earlier layout, in the folder itself. Each test starts and ends real
 * servers on its folder and then removes it.
 */
import { readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { RECORDS } from '../base/settings';
import { Phone } from './phone';
import { newDataFolder, startServer } from './server';

test.each([
  ['after a fresh start', (folder: string) => folder],
  [
    'by an earlier server, in the folder itself,',
    (folder: string) => {
      // Moved out first, because its parent is deleted next; with a version file added, it becomes
      // the data folder itself.
      const earlier = `${folder}-earlier`;
      renameSync(path.join(folder, `records-${RECORDS}`), earlier);
      rmSync(folder, { recursive: true });
      writeFileSync(path.join(earlier, 'version'), RECORDS);
      return earlier;
    },
  ],
])('what was written %s is there at the next one', async (_, leave) => {
  const before = newDataFolder();
  const first = await startServer(before, '--fresh');
  const phone = await Phone.signedIn(first.root, '13800000001');
  await first.end();
  const folder = leave(before);
  const next = await startServer(folder);
  const again = new Phone(next.root);
  // The token comes from the first server, so the next one knows it only if it has read the
  // records back.
  again.stored = phone.stored;
  const siteuserId = await again.run('member.get_siteuser_id');
  await next.end();
  rmSync(folder, { recursive: true });
  expect(siteuserId).toEqual(expect.any(Number));
});

test('a folder that holds a version alone is begun anew', async () => {
  const folder = newDataFolder();
  writeFileSync(path.join(folder, 'version'), RECORDS);
  await (await startServer(folder)).end();
  rmSync(folder, { recursive: true });
});

test('what servers of other versions kept stays as it is', async () => {
  const folder = newDataFolder();
  const world = ['version', 'records.jsonl', 'files'].map((name) => path.join(folder, name));
  for (const file of world) writeFileSync(file, 'earlier');
  await (await startServer(folder)).end();
  // Even a fresh start must leave these files alone.
  await (await startServer(folder, '--fresh')).end();
  const kept = world.map((file) => readFileSync(file, 'utf8'));
  rmSync(folder, { recursive: true });
  expect(kept).toEqual(world.map(() => 'earlier'));
});
