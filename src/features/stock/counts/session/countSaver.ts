import { createStore } from 'zustand/vanilla';
import type { CountEntry } from '../records';

export const AUTOSAVE_MS = 1200;

type SaveState = 'idle' | 'pending' | 'saving' | 'saved' | 'error';
type Shown = {
  edits: Readonly<Record<number, string>>;
  state: SaveState;
  error?: unknown;
  /** Counts that may be missing, because another phone has finalized the stock-take. */
  unsent?: ReadonlyMap<number, number | null>;
};

/**
 * Holds the typed counts of a stock-take and saves them one request at a time, so that an older count never replaces a newer one.
 * The state is outside React, so that typing re-renders only one line.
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
      // Counts that the user typed during the save replace the ones that failed.
      pending = new Map([...sent, ...pending]);
      store.setState({ state: 'error', error });
      return false;
    }
  }

  /** Resolves to whether everything typed so far is saved. Calls during a save share the next save. */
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
   * Returns a function that restores the count of a line after the typed keys turned out to be a scanned code. If the user had
   * not edited the line, nothing is sent, because a colleague may have counted it since.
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

  /** Call this if the stock-take was cancelled or deleted. The typed counts stay visible. */
  function drop() {
    drops += 1;
    clearTimeout(timer);
    pending.clear();
    store.setState({ state: 'idle', error: undefined });
  }

  /** Call this after the stock-take was finalized. Counts that may not be saved are replaced by the stored ones. */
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
