import { type MqttApi } from './types';

const CONNECT_MS = 3000;

export const mqtt: MqttApi = {
  async connect(url, clientId) {
    const { connectAsync } = await import('mqtt');
    const client = await connectAsync(
      url,
      { clientId, connectTimeout: CONNECT_MS, reconnectPeriod: 0 },
      false,
    );
    return {
      publish: async (topic, message) => void (await client.publishAsync(topic, message)),
      onLost(listener) {
        client.on('close', listener);
        return () => void client.off('close', listener);
      },
      disconnect: () => client.endAsync(),
    };
  },
};
