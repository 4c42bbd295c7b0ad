import { absent } from './absent';
import { type TcpApi } from './types';

const refuse = absent('可用的 TCP 连接');

/** A browser lets nobody speak plain TCP. */
export const tcp: TcpApi = {
  connect(_options, listener) {
    refuse().catch((error) => listener('error', error));
    return { write() {}, destroy() {} };
  },
};
