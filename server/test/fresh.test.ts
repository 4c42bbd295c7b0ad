import { rmSync } from 'node:fs';

import { Phone } from './phone';
import { newDataFolder, startServer } from './server';

test('what was written after a fresh start is there at the next one', async () => {
  const folder = newDataFolder();
  const first = await startServer(folder, '--fresh');
  const phone = await Phone.signedIn(first.root, '13800000001');
  await first.end();
  const next = await startServer(folder);
  const again = new Phone(next.root);
  again.stored = phone.stored;
  const siteuserId = await again.run('member.get_siteuser_id');
  await next.end();
  rmSync(folder, { recursive: true });
  expect(siteuserId).toEqual(expect.any(Number));
});
