import { useEffect, useRef } from 'react';
import { socket } from './realtime';

/**
 * Hears these events of the back end while its screen is open. Also runs, with nothing to tell, when a lost connection is
 * back: what happened meanwhile has to be asked for.
 */
export function useLiveEvents(events: string[], react: (payload?: unknown) => void) {
  const latest = useRef(react);
  useEffect(() => {
    latest.current = react;
  });

  const names = events.join(' ');
  useEffect(() => {
    if (!names) return;
    let lost = false;
    const tell = (payload?: unknown) => latest.current(payload);
    const lose = () => {
      lost = true;
    };
    const comeBack = () => {
      if (lost) tell();
      lost = false;
    };
    const listeners = { disconnect: lose, connect_error: lose, connect: comeBack };
    const all = [...Object.entries(listeners), ...names.split(' ').map((name) => [name, tell] as const)];
    for (const [name, listener] of all) socket.on(name, listener);
    return () => {
      for (const [name, listener] of all) socket.off(name, listener);
    };
  }, [names]);
}
