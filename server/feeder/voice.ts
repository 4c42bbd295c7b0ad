import { type FastifyInstance } from 'fastify';

import { machineOf } from './camera';
import { mayTalkTo } from './camera/live';
import { deviceOfId } from './feeders';
import { speak } from './speaker';

/**
 * Takes the voice of somebody who talks through a feeder. They say nothing about themselves: what they say is passed on
 * while a member who may talk watches the feeder from the same machine.
 */
export function registerVoice(app: FastifyInstance): void {
  app.get<{ Querystring: { deviceId?: string } }>(
    '/audio-service/ws',
    { websocket: true },
    (socket, request) => {
      const device = deviceOfId(request.query.deviceId ?? '');
      let voice: ReturnType<typeof speak> | undefined;
      const finish = () => {
        voice?.finish();
        voice = undefined;
      };
      socket.on('message', (data: Buffer, isBinary: boolean) => {
        if (!isBinary) {
          finish();
          if (device && data.toString() === 'start_send') voice = speak(device);
        } else if (device && mayTalkTo(device, machineOf(request))) {
          voice?.say(data);
        }
      });
      socket.on('close', finish);
      socket.on('error', () => socket.terminate());
    },
  );
}
