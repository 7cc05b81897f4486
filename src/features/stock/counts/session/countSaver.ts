import { createStore } from 'zustand/vanilla';
import type { CountEntry } from '../records';

export const AUTOSAVE_MS = 1200;

type SaveState = 'idle' | 'pending' | 'saving' | 'saved' | 'error';
type SaverState = {
  edits: Readonly<Record<number, string>>;
  state: SaveState;
  error?: unknown;
  /** Counts from this phone that may be missing in the stock-take, because it was finalized before they were saved. */
  unsentCounts?: ReadonlyMap<number, number | null>;
};

export function createCountSaver(save: (counts: CountEntry[]) => Promise<unknown>) {
  // Keep the typed counts outside React, so that typing does not re-render all lines.
  const store = createStore<SaverState>(() => ({ edits: {}, state: 'idle' }));
  let pendingCounts = new Map<number, number | null>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let currentSave: Promise<boolean> | undefined;
  let nextSave: Promise<boolean> | undefined;
  let dropCount = 0;

  async function savePending(): Promise<boolean> {
    if (pendingCounts.size === 0) return true;
    const sentCounts = pendingCounts;
    const dropCountBefore = dropCount;
    pendingCounts = new Map();
    store.setState({ state: 'saving' });
    try {
      await save([...sentCounts].map(([line_id, counted_qty]) => ({ line_id, counted_qty })));
      if (dropCount === dropCountBefore)
        store.setState({ state: pendingCounts.size > 0 ? 'pending' : 'saved', error: undefined });
      return true;
    } catch (error) {
      if (dropCount !== dropCountBefore) return true;
      // Keep the failed counts for the next save, except those that the user has typed again during this save.
      pendingCounts = new Map([...sentCounts, ...pendingCounts]);
      store.setState({ state: 'error', error });
      return false;
    }
  }

  /** Saves all counts now. Resolves to true if everything typed so far is saved. Calls during a save share the next save. */
  function flushCounts(): Promise<boolean> {
    clearTimeout(timer);
    if (currentSave) {
      // Send one request at a time, so that an older count does not replace a newer one.
      nextSave ??= currentSave.then(() => {
        nextSave = undefined;
        return flushCounts();
      });
      return nextSave;
    }
    currentSave = savePending().finally(() => {
      currentSave = undefined;
    });
    return currentSave;
  }

  function setCount(lineId: number, text: string) {
    pendingCounts.set(lineId, text === '' ? null : Number(text));
    store.setState(({ edits }) => ({ edits: { ...edits, [lineId]: text }, state: 'pending' }));
    clearTimeout(timer);
    timer = setTimeout(flushCounts, AUTOSAVE_MS);
  }

  /** Returns a function that restores the count of a line, because the typed keys may be a scanned code. */
  function undoFor(lineId: number, previousCount: string) {
    const wasUntouched = !(lineId in store.getState().edits);
    const pendingBefore = pendingCounts;
    return () => {
      const mayBeSent = pendingCounts !== pendingBefore;
      if (!wasUntouched || mayBeSent) return setCount(lineId, previousCount);
      // Do not send the old count, because a colleague may have saved a newer count.
      pendingCounts.delete(lineId);
      const { [lineId]: _, ...edits } = store.getState().edits;
      const idleState = currentSave ? 'saving' : Object.keys(edits).length > 0 ? 'saved' : 'idle';
      store.setState({ edits, state: pendingCounts.size > 0 ? 'pending' : idleState });
    };
  }

  /** Discards unsaved counts. Call this if the stock-take was cancelled or deleted. The typed counts stay visible. */
  function discardUnsaved() {
    dropCount += 1;
    clearTimeout(timer);
    pendingCounts.clear();
    store.setState({ state: 'idle', error: undefined });
  }

  /** Stops saving. Call this after the stock-take was finalized. */
  async function close() {
    clearTimeout(timer);
    while (currentSave) await currentSave;
    const unsentCounts = pendingCounts;
    pendingCounts = new Map();
    discardUnsaved();
    if (unsentCounts.size === 0) return;
    // Remove the edits that may not be saved, so that their fields show the stored counts.
    const savedEdits = Object.entries(store.getState().edits).filter(([id]) => !unsentCounts.has(Number(id)));
    store.setState({ edits: Object.fromEntries(savedEdits), unsentCounts });
  }

  return { store, setCount, undoFor, flushCounts, discardUnsaved, close };
}

export type CountSaver = ReturnType<typeof createCountSaver>;
