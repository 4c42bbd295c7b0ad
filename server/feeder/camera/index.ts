import { type FastifyInstance } from 'fastify';

import { deviceMembers, installations } from '../../records';
import { deviceOfId } from '../feeders';
import { hasStream, type Viewer, watch } from './live';
import { QUALITIES } from './view';
import { cluster, head } from './webm';

type Query = { Params: { id: string }; Querystring: { key?: string; phone?: string } };

/** Whether the member with this key still shares the feeder, and is signed in on the phone that was given it. */
const mayWatch = ({ id }: Query['Params'], { key, phone }: Query['Querystring']): boolean => {
  const holder = deviceMembers.find((it) => it.data.device_id === id && it.hidden.stream_key === key);
  const { siteuser_id } = installations.get(phone)?.data ?? {};
  return Boolean(holder?.is_active && holder.data.siteuser_id === siteuser_id);
};

/** The live pictures of the feeders, each for those who hold a key to it. */
export function registerLive(app: FastifyInstance): void {
  app.route<Query>({
    method: ['GET', 'HEAD'],
    url: '/live/:id',
    handler: async (request, reply) => {
      reply.header('Access-Control-Allow-Origin', '*').header('Cache-Control', 'no-store');
      const { params, query } = request;
      if (!mayWatch(params, query)) return reply.code(403).send();
      const device = deviceOfId(params.id)!;
      if (!(await hasStream(device))) return reply.code(404).send();
      reply.type('video/webm');
      if (request.method === 'HEAD') return reply.send();

      reply.hijack();
      const { raw } = reply;
      raw.writeHead(200, reply.getHeaders() as Record<string, string>);
      let since = 0;
      const viewer: Viewer = {
        show(frames, quality) {
          if (!mayWatch(params, query)) return raw.end();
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
