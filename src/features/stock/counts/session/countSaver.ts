import { createStore } from 'zustand/vanilla';
import type { CountEntry } from '../records';

export const AUTOSAVE_MS = 1200;

type SaveState = 'idle' | 'pending' | 'saving' | 'saved' | 'error';
type Shown = {
  edits: Readonly<Record<number, string>>;
  state: SaveState;
  error?: unknown;
  /** What may be missing in a session that was finalized elsewhere. */
  unsent?: ReadonlyMap<number, number | null>;
};

/**
 * What was typed in one session, and its way to the server: one save at a time, so that no older count wins. It lives
 * outside React, so that a key draws its own line and no other.
 */
export function createCountSaver(save: (counts: CountEntry[]) => Promise<unknown>) {
  const store = createStore<Shown>(() => ({ edits: {}, state: 'idle' }));
  let pending = new Map<number, number | null>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<boolean> | undefined;
  let waiting: Promise<boolean> | undefined;
  let drops = 0;

  async function send(): Promise<boolean> {
    if (pending.size === 0) return true;
    const sent = pending;
    const dropsBefore = drops;
    pending = new Map();
    store.setState({ state: 'saving' });
    try {
      await save([...sent].map(([line_id, counted_qty]) => ({ line_id, counted_qty })));
      if (drops === dropsBefore) store.setState({ state: pending.size > 0 ? 'pending' : 'saved', error: undefined });
      return true;
    } catch (error) {
      if (drops !== dropsBefore) return true;
      // What was typed meanwhile wins.
      pending = new Map([...sent, ...pending]);
      store.setState({ state: 'error', error });
      return false;
    }
  }

  /** Answers whether everything typed so far is on the server. Those who come while a save runs share the next one. */
  function flushCounts(): Promise<boolean> {
    clearTimeout(timer);
    if (running) {
      waiting ??= running.then(() => {
        waiting = undefined;
        return flushCounts();
      });
      return waiting;
    }
    running = send().finally(() => {
      running = undefined;
    });
    return running;
  }

  function setCount(lineId: number, text: string) {
    pending.set(lineId, text === '' ? null : Number(text));
    store.setState(({ edits }) => ({ edits: { ...edits, [lineId]: text }, state: 'pending' }));
    clearTimeout(timer);
    timer = setTimeout(flushCounts, AUTOSAVE_MS);
  }

  /**
   * The way back to the count that a line shows now, for keys that turn out to be no count. Of a line that was not touched
   * nothing is sent: somebody else may have counted it since it was read.
   */
  function undoFor(lineId: number, shown: string) {
    const wasUntouched = !(lineId in store.getState().edits);
    const unsent = pending;
    return () => {
      if (!wasUntouched || pending !== unsent) return setCount(lineId, shown);
      pending.delete(lineId);
      const { [lineId]: _, ...edits } = store.getState().edits;
      const atRest = running ? 'saving' : Object.keys(edits).length > 0 ? 'saved' : 'idle';
      store.setState({ edits, state: pending.size > 0 ? 'pending' : atRest });
    };
  }

  /** For a session that takes no more counts. What was typed stays in sight. */
  function drop() {
    drops += 1;
    clearTimeout(timer);
    pending.clear();
    store.setState({ state: 'idle', error: undefined });
  }

  /** For a session that was finalized: what may not have arrived gives way to what the shop holds. */
  async function close() {
    clearTimeout(timer);
    while (running) await running;
    const unsent = pending;
    pending = new Map();
    drop();
    if (unsent.size === 0) return;
    const sent = Object.entries(store.getState().edits).filter(([id]) => !unsent.has(Number(id)));
    store.setState({ edits: Object.fromEntries(sent), unsent });
  }

  return { store, setCount, undoFor, flushCounts, drop, close };
}

export type CountSaver = ReturnType<typeof createCountSaver>;
