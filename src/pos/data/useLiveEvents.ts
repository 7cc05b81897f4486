import { useEffect, useRef } from 'react';
import { socket } from './realtime';

/**
 * Hears these events of the back end while its screen is open. Also runs, with nothing to tell, when a lost connection is
 * back: what happened meanwhile has to be asked for.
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

/** The events that tell of a new or changed order of a shop. */
export const orderEventsOf = (shopId: unknown) => (shopId ? [`ORDER-NEW-${shopId}`, `ORDER-STATUS-POS-${shopId}`] : []);
