import { type FastifyInstance } from 'fastify';

import { isHere, machineOf } from '../base/socket';
import { type Device, members } from '../records';
import { deviceOfId } from './feeders';
import { membershipsOf } from './memberships';
import { speak } from './speaker';

const mayTalk = (device: Device, machine: string) =>
  membershipsOf(device).some(({ data }) => {
    const member = members.get(data.member_uuid);
    return data.auth !== '3' && member && isHere(member, machine);
  });

/**
 * Takes the voice of somebody who talks through a feeder. They say nothing about themselves: what they say is passed on
 * while a member who may talk has the app open on the same machine.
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
        } else if (device && mayTalk(device, machineOf(request))) {
          voice?.say(data);
        }
      });
      socket.on('close', finish);
      socket.on('error', () => socket.terminate());
    },
  );
}
