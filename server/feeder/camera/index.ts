import { type FastifyInstance, type FastifyRequest } from 'fastify';

import { type DeviceMember, deviceMembers, devices } from '../../records';
import { hasStream, type Viewer, watch } from './live';
import { QUALITIES } from './view';
import { cluster, head } from './webm';

type Query = { Params: { id: string }; Querystring: { key?: string } };

/** The membership that this key belongs to. */
const holderOf = ({ id }: Query['Params'], { key }: Query['Querystring']): DeviceMember | undefined =>
  deviceMembers.find((it) => it.is_active && it.data.device_id === id && it.hidden.stream_key === key);

/** Where a request comes from. This machine has several addresses for itself. */
export const machineOf = ({ ip }: FastifyRequest) =>
  /^(::1|(::ffff:)?127\..*)$/.test(ip) ? 'localhost' : ip;

/** The live pictures of the feeders, each for those who hold a key to it. */
export function registerLive(app: FastifyInstance): void {
  app.route<Query>({
    method: ['GET', 'HEAD'],
    url: '/live/:id',
    handler: async (request, reply) => {
      reply.header('Access-Control-Allow-Origin', '*').header('Cache-Control', 'no-store');
      const holder = holderOf(request.params, request.query);
      if (!holder) return reply.code(403).send();
      const device = devices.get(holder.data.device_uuid)!;
      if (!(await hasStream(device))) return reply.code(404).send();
      reply.type('video/webm');
      if (request.method === 'HEAD') return reply.send();

      reply.hijack();
      const { raw } = reply;
      raw.writeHead(200, reply.getHeaders() as Record<string, string>);
      let since = 0;
      const viewer: Viewer = {
        show(frames, quality) {
          if (!holder.is_active) return raw.end();
          if (!since) {
            // It begins with a picture.
            frames = frames.slice(-1);
            since = frames[0]!.at;
            const height = QUALITIES[quality];
            raw.write(head((height * 16) / 9, height));
          }
          // Who takes in less than comes is spared pictures, or would fall behind.
          if (!raw.writableNeedDrain) raw.write(cluster(frames, since));
        },
        end: () => void raw.end(),
      };
      const leave = watch(device, viewer);
      raw.on('close', leave);
    },
  });
}
