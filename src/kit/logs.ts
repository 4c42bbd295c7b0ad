import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { syncStore } from '#/platform/syncStore';

import { Emitter } from './events';

const LEVELS = ['debug', 'log', 'info', 'warn', 'error'] as const;

export interface LogLine {
  id: number;
  date: Date;
  level: (typeof LEVELS)[number];
  args: unknown[];
}

const MAX_LINES = 1000;

/** Sends "log" with {logs} after each change of the console lines, and the network log's "network" notices. */
export const logEvents = new Emitter();

let isSaving = syncStore.getString(MMKV_KEYS_APP.enableSaveLog) === 'true';
let isCapturing = false;
let isNotifying = false;
let lastId = 0;
let lines: LogLine[] = [];

function notify(): void {
  // A listener that logs would call itself without end.
  if (isNotifying) return;
  isNotifying = true;
  try {
    logEvents.emit('log', { logs: lines });
  } finally {
    isNotifying = false;
  }
}

function captureConsole(): void {
  if (isCapturing) return;
  isCapturing = true;
  for (const level of LEVELS) {
    const print = console[level];
    console[level] = (...args: unknown[]) => {
      print.apply(console, args);
      if (!isSaving) return;
      lines.push({ id: ++lastId, date: new Date(), level, args });
      if (lines.length > MAX_LINES) lines.shift();
      notify();
    };
  }
}
if (isSaving) captureConsole();

function setSaving(on: boolean): void {
  isSaving = on;
  syncStore.set(MMKV_KEYS_APP.enableSaveLog, String(on));
  if (on) captureConsole();
}

/** Whether console lines and server exchanges are kept for the debug console; outlives a restart. */
export const getIsSaveLog = () => isSaving;
export const enableSaveLog = () => setSaving(true);
export const disableSaveLog = () => setSaving(false);

/** The console lines, oldest first. */
export const getLogs = () => lines;

export function clearLogs(): void {
  lines = [];
  notify();
}
