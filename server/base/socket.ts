import { type FastifyInstance, type FastifyRequest } from 'fastify';
import { type WebSocket } from 'ws';

import { type Installation, installations, type Member } from '../records';

const ADMISSION = 30_000;
/** Browsers let a hidden page's heartbeat run once a minute. */
const SILENCE = 90_000;

/** Sessions that wait for their socket: installation and end, in the order of asking. */
let admissions: { installationId: string; until: number }[] = [];
const sockets = new Map<WebSocket, { installationId: string; machine: string; heard: number }>();

/** Where a request comes from. This machine has several addresses for itself. */
export const machineOf = ({ ip }: FastifyRequest) =>
  /^(::1|(::ffff:)?127\..*)$/.test(ip) ? 'localhost' : ip;

export function admitSocket(installationId: string): void {
  admissions = admissions.filter(({ until }) => until > Date.now());
  admissions.push({ installationId, until: Date.now() + ADMISSION });
}

function isAdmitted(installationId: unknown): installationId is string {
  const place = admissions.findIndex(
    (admission) => admission.installationId === installationId && admission.until > Date.now(),
  );
  if (place >= 0) admissions.splice(place, 1);
  return place >= 0;
}

/** Bytes that may wait for a phone: one that reads nothing of what it is told is as good as gone. */
const MOST_UNREAD = 1_000_000;

function tell(socket: WebSocket, frame: string): void {
  if (socket.bufferedAmount > MOST_UNREAD) socket.terminate();
  else socket.send(frame);
}

const isSignedInOn = (installationId: string, member: Member) =>
  installations.get(installationId)?.data.siteuser_id === member.data.siteuser_id;

/** Sends an event to every phone on which this member is signed in at this moment. */
export function push(member: Member, result: Readonly<Record<string, unknown>>): void {
  const frame = `push:${JSON.stringify({ result })}`;
  for (const [socket, { installationId }] of sockets)
    if (isSignedInOn(installationId, member)) tell(socket, frame);
}

/** Whether this member has the app open on this machine. */
export const isHere = (member: Member, machine: string): boolean =>
  [...sockets.values()].some((it) => it.machine === machine && isSignedInOn(it.installationId, member));

/** Ends what was opened or admitted in an installation's name; the phone that it belongs to connects anew. */
export function closeSockets({ uuid }: Installation): void {
  admissions = admissions.filter(({ installationId }) => installationId !== uuid);
  for (const [socket, { installationId }] of sockets) if (installationId === uuid) socket.close();
}

export function registerSocket(app: FastifyInstance): void {
  app.get<{ Querystring: { connection_uuid?: string } }>(
    '/ws/ccode/',
    {
      websocket: true,
      preValidation: async (request, reply) => {
        if (!isAdmitted(request.query.connection_uuid))
          await reply.code(403).send({ status: 'error', message: '连接未经许可' });
      },
    },
    (socket, request) => {
      sockets.set(socket, {
        installationId: request.query.connection_uuid!,
        machine: machineOf(request),
        heard: Date.now(),
      });
      socket.on('message', (data: Buffer) => {
        const state = sockets.get(socket);
        if (state) state.heard = Date.now();
        if (data.toString() === '0') tell(socket, '0');
      });
      socket.on('close', () => sockets.delete(socket));
      socket.on('error', () => socket.terminate());
    },
  );

  // A phone that went away without a word sends no heartbeat any more.
  const sweep = setInterval(() => {
    for (const [socket, { heard }] of sockets) if (heard < Date.now() - SILENCE) socket.terminate();
  }, ADMISSION);
  sweep.unref();
  app.addHook('onClose', () => clearInterval(sweep));
}
