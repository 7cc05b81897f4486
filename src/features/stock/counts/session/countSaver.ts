import { createStore } from 'zustand/vanilla';
import type { CountEntry } from '../records';

export const AUTOSAVE_MS = 1200;

type SaveState = 'idle' | 'pending' | 'saving' | 'saved' | 'error';
type Shown = {
  edits: Readonly<Record<number, string>>;
  state: SaveState;
  error?: unknown;
  /** Counts from this phone that may be missing in the stock-take, because it was finalized before they were saved. */
  unsent?: ReadonlyMap<number, number | null>;
};

/**
 * Holds the typed counts of a stock-take and saves them. Sends one request at a time, so that an older count does not replace a
 * newer one. The state is outside React, so that typing does not re-render all lines.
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
      // Keep the failed counts for the next save, except those that the user has typed again during this save.
      pending = new Map([...sent, ...pending]);
      store.setState({ state: 'error', error });
      return false;
    }
  }

  /** Saves all counts now. Resolves to true if everything typed so far is saved. Calls during a save share the next save. */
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
   * Returns a function that restores the count of a line. Call the function if the typed keys turn out to be a scanned code. If
   * the user had not edited the line before, and the typed keys were not sent yet, the function sends nothing, because a
   * colleague may have counted the line since.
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

  /** Discards unsaved counts. Call this if the stock-take was cancelled or deleted. The typed counts stay visible. */
  function drop() {
    drops += 1;
    clearTimeout(timer);
    pending.clear();
    store.setState({ state: 'idle', error: undefined });
  }

  /**
   * Stops saving. Call this after the stock-take was finalized. If a count was perhaps not saved, its field then shows the stored
   * count.
   */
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
