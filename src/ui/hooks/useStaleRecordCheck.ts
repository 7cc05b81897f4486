import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { useStaleCheck } from './useStaleCheck';

type Step<Shown> = {
  /** Whether the sheet of the action is open. Leave this out if the action has no sheet. */
  open?: boolean;
  /** The record as the page has it now. */
  live: Shown;
  /** Re-reads the record. */
  read: () => Promise<Shown>;
  /** Returns true if the action may go on. A text says what has changed. */
  compare: (now: Shown, shown: Shown) => boolean | string;
  /** The message if `compare` returns false, as a text key. */
  words?: string;
  stale: readonly QueryKey[];
  /** Called if the record has changed. A dialog about the page behind it can close, so that the user sees the change. */
  onChange?: () => void;
};

/**
 * `useStaleCheck` for an action with its own sheet. `shown` is the record as it was when the sheet opened. If `check` finds a
 * change, `shown` becomes the changed record, so that the next tap applies to what the user sees.
 *
 *     const { shown, check } = useStaleRecordCheck({ open: form.modal.open, live: transfer, read, compare, stale });
 *     form.save(write, { check })
 */
export function useStaleRecordCheck<Shown>({ open = false, live, read, compare, words, stale, onChange }: Step<Shown>) {
  const stopIfStale = useStaleCheck(...stale);
  const [held, hold] = useState<{ shown: Shown; isSent?: boolean }>();
  if (open !== !!held) hold(open ? { shown: live } : undefined);
  // After the action was sent, show the live record, because the action itself changes it.
  const shown = held && !held.isSent ? held.shown : live;

  async function isAsShown() {
    const now = await read();
    const found = compare(now, shown);
    // The sheet may have been closed or reopened since.
    hold((latest) => (latest && latest === held ? { shown: now, isSent: found === true } : latest));
    if (found !== true) onChange?.();
    return found;
  }
  return { shown, check: () => stopIfStale(isAsShown, words) };
}
