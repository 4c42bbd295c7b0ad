import { Phone } from './phone';
import { newDataFolder, startServer } from './server';

test('a server killed while it writes has lost nothing that it confirmed, and nothing is half written', async () => {
  const folder = newDataFolder();
  let confirmed = 0;
  let phone = new Phone('');
  for (const round of [1, 2, 3]) {
    const server = await startServer(folder);
    const { stored } = phone;
    phone = round === 1 ? await Phone.signedIn(server.root, '13800000001') : new Phone(server.root);
    if (round > 1) phone.stored = stored;

    const { object } = await phone.run('member.get_create_member');
    const { id, data } = object as { id: number; data: { nickname: string; avatar: string } };
    if (confirmed) {
      expect(Number(data.nickname)).toBeGreaterThanOrEqual(confirmed);
      expect(data.avatar).toBe(data.nickname);
    }

    const write = async (): Promise<void> => {
      const next = `${confirmed + 1}`;
      await phone.run('member.update', { id, formData: { nickname: next, avatar: next } });
      confirmed += 1;
      return write();
    };
    const cut = write().catch(() => undefined);
    await new Promise((resolve) => setTimeout(resolve, 300));
    await server.end('SIGKILL');
    await cut;
    expect(confirmed).toBeGreaterThan(round);
  }
});
