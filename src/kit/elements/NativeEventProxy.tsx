import { useEffect, useRef } from 'react';

import { globalEvents } from '#/kit/events';

import { type Handler } from './events';

export interface NativeEventProxyProps {
  eventName: string;
  onChange: Handler<Record<string, unknown>>;
}

/** Passes on an event of the phone for as long as it is mounted. Renders nothing. */
export function NativeEventProxy({ eventName, onChange }: NativeEventProxyProps) {
  const handler = useRef(onChange);
  useEffect(() => {
    handler.current = onChange;
  });
  useEffect(() => globalEvents.on(eventName, (event) => void handler.current(event)), [eventName]);
  return null;
}
