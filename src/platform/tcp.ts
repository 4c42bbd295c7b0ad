import TcpSocket from 'react-native-tcp-socket';

import { type TcpApi } from './types';

type Encoding = Parameters<ReturnType<typeof TcpSocket.createConnection>['write']>[1];

export const tcp: TcpApi = {
  connect(options, listener) {
    const socket = TcpSocket.createConnection(options, () => listener('connect'));
    socket.on('data', (data) => listener('data', data));
    socket.on('error', (error) => listener('error', error));
    socket.on('close', () => listener('close'));
    return {
      write: (data, encoding) => void socket.write(data, encoding as Encoding),
      destroy: () => void socket.destroy(),
    };
  },
};
