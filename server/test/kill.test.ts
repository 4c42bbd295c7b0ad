/*
 * Kills a server three times in the midst of writes and checks, after the first kill, that the
 * next server still has the updates confirmed before.
 */
import { rmSync } from 'node:fs';

import { Phone } from './phone';
import { newDataFolder, startServer } from './server';

test('a server killed while it writes has lost nothing that it confirmed, and nothing is half written', async () => {
  const folder = newDataFolder();
  let confirmed = 0;
  let stored: Phone['stored'] | undefined;
  for (let kills = 0; kills < 3; kills += 1) {
    const server = await startServer(folder);
    const phone = stored ? new Phone(server.root) : await Phone.signedIn(server.root, '13800000001');
    // The sign-in of the first round serves the later ones too, so it has to outlive the kills as
    // well.
    phone.stored = stored ??= phone.stored;

    const { object } = await phone.run('member.get_create_member');
    const { id, data } = object as { id: number; data: { nickname: string; avatar: string } };
    if (confirmed) {
      // May be higher than the confirmed count, as a write can be kept while its reply is lost.
      // Both fields are sent with the same value, so a difference would mean half an update.
      expect(Number(data.nickname)).toBeGreaterThanOrEqual(confirmed);
      expect(data.avatar).toBe(data.nickname);
    }

    const before = confirmed;
    let isKilled = false;
    async function write() {
      while (!isKilled) {
        const next = `${confirmed + 1}`;
        const reply = await phone.run('member.update', { id, formData: { nickname: next, avatar: next } });
        expect(reply).toEqual({ status: 'success' });
        confirmed += 1;
      }
    }
    const cut = write().catch(() => undefined);
    while (confirmed < before + 10) await new Promise((resolve) => setTimeout(resolve, 20));
    await server.end('SIGKILL');
    isKilled = true;
    await cut;
  }
  rmSync(folder, { recursive: true });
});
