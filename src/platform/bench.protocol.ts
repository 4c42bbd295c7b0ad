/**
 * In the browser the app runs in a phone drawn by the bench page around it. The two talk by window messages:
 * the app tells what a real app would ask of its phone, the bench answers for the phone and its other apps.
 * Without a bench around it the app gets by on what the browser itself offers.
 */
import { type NetworkType } from './types';

export interface PhoneState {
  network: NetworkType;
  /** Whether the simulated WeChat and Alipay are on this phone. */
  wechat: boolean;
  alipay: boolean;
  insets: { top: number; bottom: number };
}

/** Questions that another app or the system answers, in a sheet over the phone's screen. */
export type Question =
  | { kind: 'permission'; name: string; text: string }
  | { kind: 'wechat-authorize' }
  | { kind: 'wechat-share'; title: string; url: string; scene: number }
  | { kind: 'wechat-pay' | 'alipay-pay'; order: unknown }
  | { kind: 'browser'; url: string };

export type FromApp =
  | { type: 'hello' }
  | { type: 'status-bar'; content: 'dark' | 'light'; color: string; hidden: boolean }
  | { type: 'navigation-bar'; color: string; hidden: boolean }
  | { type: 'orientation'; value: 'portrait' | 'landscape' | 'default' }
  | { type: 'splash'; shown: boolean }
  | { type: 'exit' }
  | { type: 'ask'; id: number; question: Question };

export type FromBench =
  | { type: 'state'; state: PhoneState }
  | { type: 'app-state'; value: 'active' | 'background' }
  | { type: 'back' }
  | { type: 'push'; event: 'notification' | 'opened'; payload: Record<string, unknown> }
  /** `answer` is absent when the sheet was closed without one. */
  | { type: 'answer'; id: number; answer?: unknown };

/** Marks the messages of both sides among everything else that arrives at a window. */
export const BENCH_CHANNEL = 'drowsel-bench';
