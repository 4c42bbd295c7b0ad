import { generate, type IPublishPacket, type Packet, parser } from 'mqtt-packet';
import { type AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';

import { type Device } from '../records';
import { deviceOfId } from './feeders';
import { membershipsOf } from './memberships';
import { speak } from './speaker';

/** Nobody says when a talk is over: it is after a pause of this length. */
const PAUSE_MS = 1000;

/** The feeder that a message is for, if its token is that of a member who may talk through it. */
function listener(topic: string, token: unknown): Device | undefined {
  const [, deviceId = ''] = /^kestrino\/group01\/([^/]+)\/sendVoiceStream$/.exec(topic) ?? [];
  const device = deviceOfId(deviceId);
  const mayTalk =
    device && membershipsOf(device).some(({ data }) => data.auth !== '3' && !!token && data.token === token);
  return mayTalk ? device : undefined;
}

function serve(socket: WebSocket): void {
  const answer = (packet: Packet) => socket.send(generate(packet));
  let talk: { device: Device; voice: ReturnType<typeof speak>; end?: NodeJS.Timeout } | undefined;

  function finish(): void {
    clearTimeout(talk?.end);
    talk?.voice.finish();
    talk = undefined;
  }

  function hear({ topic, payload }: IPublishPacket): void {
    const { token, stream } = JSON.parse(payload.toString()) as { token?: unknown; stream?: unknown };
    const device = listener(topic, token);
    if (!device || typeof stream !== 'string') return;
    if (talk?.device !== device) finish();
    talk ??= { device, voice: speak(device) };
    talk.voice.say(Buffer.from(stream, 'base64'));
    clearTimeout(talk.end);
    talk.end = setTimeout(finish, PAUSE_MS);
  }

  const packets = parser();
  packets.on('packet', (packet: Packet) => {
    if (packet.cmd === 'connect') answer({ cmd: 'connack', returnCode: 0, sessionPresent: false });
    if (packet.cmd === 'pingreq') answer({ cmd: 'pingresp' });
    if (packet.cmd === 'publish') hear(packet);
  });
  packets.on('error', () => socket.terminate());
  socket.on('message', (data: Buffer) => {
    try {
      packets.parse(data);
    } catch {
      socket.terminate();
    }
  });
  socket.on('close', finish);
  socket.on('error', () => socket.terminate());
}

/** The broker that takes voices to the feeders where the settings name it: MQTT over a websocket. */
export async function startBroker(port: number, host: string): Promise<{ port: number; close(): void }> {
  const server = new WebSocketServer({ port, host, path: '/mqtt', maxPayload: 1_000_000 });
  await new Promise((resolve, reject) => server.once('listening', resolve).once('error', reject));
  server.on('connection', serve);
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      server.clients.forEach((socket) => socket.terminate());
      server.close();
    },
  };
}
