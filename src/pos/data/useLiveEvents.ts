import { useEffect, useRef } from 'react';
import { socket } from './realtime';

/** Also calls `onEvent`, without a payload, when a lost connection is back, because events may have been missed. */
export function useLiveEvents<Payload>(events: string[], onEvent: (payload?: Payload) => void) {
  const latestOnEvent = useRef(onEvent);
  useEffect(() => {
    latestOnEvent.current = onEvent;
  });

  const names = events.join(' ');
  useEffect(() => {
    if (!names) return;
    let wasDisconnected = false;
    const handleEvent = (payload?: Payload) => latestOnEvent.current(payload);
    const handleDisconnect = () => {
      wasDisconnected = true;
    };
    const handleConnect = () => {
      if (wasDisconnected) handleEvent();
      wasDisconnected = false;
    };
    const listeners = new Map<string, (payload?: Payload) => void>(names.split(' ').map((name) => [name, handleEvent]));
    listeners.set('disconnect', handleDisconnect).set('connect_error', handleDisconnect).set('connect', handleConnect);
    for (const [name, listener] of listeners) socket.on(name, listener);
    return () => {
      for (const [name, listener] of listeners) socket.off(name, listener);
    };
  }, [names]);
}

export const orderEventsOf = (shopId: unknown) => (shopId ? [`ORDER-NEW-${shopId}`, `ORDER-STATUS-POS-${shopId}`] : []);
