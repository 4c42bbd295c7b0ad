/*
 * Sends voice chunks over MQTT with four different tokens and checks that just the family member's
 * and the owner's are kept for the feeder.
 */
import { connectAsync } from 'mqtt';

import { home } from '../test/fixture';
import { startBroker } from './broker';
import { voiceFrom } from './speaker';

test('the broker takes the voices of those who may talk to their feeder, and no others', async () => {
  const { device, memberships } = home();
  // Port 0 lets the system choose a free port, which is read back from the broker.
  const broker = await startBroker(0, 'localhost');
  const phone = await connectAsync(`ws://localhost:${broker.port}/mqtt`, { reconnectPeriod: 0 });
  const say = (token: string, bytes: number) =>
    phone.publishAsync(
      `kestrino/group01/${device.data.device_id}/sendVoiceStream`,
      JSON.stringify({ token, stream: Buffer.alloc(bytes).toString('base64') }),
    );
  await say('guessed', 2);
  await say(memberships.viewer.data.token, 4);
  await say(memberships.family.data.token, 320);
  await say(memberships.owner.data.token, 640);
  await phone.endAsync();
  while (!voiceFrom(device)) await new Promise((resolve) => setTimeout(resolve, 10));
  // The accepted chunks make 44 + 320 + 640 = 1004 bytes; the refused 2 or 4 would show as a
  // longer result.
  expect(voiceFrom(device)).toHaveLength(44 + 320 + 640);
  broker.close();
});
