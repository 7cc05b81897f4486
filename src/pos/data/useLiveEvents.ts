import { useEffect, useRef } from 'react';
import { socket } from './realtime';

/**
 * Calls `react` for each of these socket events while the component is mounted. Also calls `react`, without a payload, when a
 * lost connection is back, because events may have been missed.
 */
export function useLiveEvents<Payload>(events: string[], react: (payload?: Payload) => void) {
  const latest = useRef(react);
  useEffect(() => {
    latest.current = react;
  });

  const names = events.join(' ');
  useEffect(() => {
    if (!names) return;
    let lost = false;
    const tell = (payload?: Payload) => latest.current(payload);
    const lose = () => {
      lost = true;
    };
    const comeBack = () => {
      if (lost) tell();
      lost = false;
    };
    const listeners = new Map<string, (payload?: Payload) => void>(names.split(' ').map((name) => [name, tell]));
    listeners.set('disconnect', lose).set('connect_error', lose).set('connect', comeBack);
    for (const [name, listener] of listeners) socket.on(name, listener);
    return () => {
      for (const [name, listener] of listeners) socket.off(name, listener);
    };
  }, [names]);
}

/** The events for new and changed orders of a shop. */
export const orderEventsOf = (shopId: unknown) => (shopId ? [`ORDER-NEW-${shopId}`, `ORDER-STATUS-POS-${shopId}`] : []);
