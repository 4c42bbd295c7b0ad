import { type FastifyInstance } from 'fastify';

import { type FeederControls } from '../feeder';

export { redeemConsentCode, type WechatUser, wechatUsers } from './wechat';

/** A text message that the server has sent. */
export interface InboxEntry {
  mobile: string;
  code: string;
  /** ISO time at which it was sent. */
  sent: string;
}

export interface BenchDeps {
  /** Latest first. */
  inbox(): InboxEntry[];
  feeders: FeederControls;
}

/** Serves the page with the phone at "/", and every control of it under "/bench/". */
export function registerBench(_app: FastifyInstance, _deps: BenchDeps): void {}
