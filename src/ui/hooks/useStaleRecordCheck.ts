import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { useStaleCheck } from './useStaleCheck';

type Options<Shown> = {
  /** Whether the sheet of the action is open. Leave this out if the action has no sheet. */
  open?: boolean;
  /** The current record of the page. */
  live: Shown;
  read: () => Promise<Shown>;
  /** Returns true if the action may go on. Otherwise, returns false or a text that says what has changed. */
  compare: (stored: Shown, shown: Shown) => boolean | string;
  /** The message if `compare` returns false, as a text key. */
  words?: string;
  stale: readonly QueryKey[];
  /** Called if the record has changed, for example to close a dialog that covers the change. */
  onChange?: () => void;
};

/**
 * `useStaleCheck` for an action on a record. While the sheet of the action is open, `shown` stays the same until `check` runs.
 *
 *     const { shown, check } = useStaleRecordCheck({ open: form.modal.open, live: transfer, read, compare, stale });
 *     form.save(write, { check })
 */
export function useStaleRecordCheck<Shown>({ open = false, live, read, compare, words, stale, onChange }: Options<Shown>) {
  const stopIfStale = useStaleCheck(...stale);
  const [opened, setOpened] = useState<{ shown: Shown; isSent?: boolean }>();
  if (open !== !!opened) setOpened(open ? { shown: live } : undefined);
  // After the action was sent, show the live record, because the action itself changes it.
  const shown = opened && !opened.isSent ? opened.shown : live;

  async function isUnchanged() {
    const stored = await read();
    const result = compare(stored, shown);
    // If the record has changed, show the stored record, so that the next tap applies to what the user sees.
    // The user may have closed or reopened the sheet during the re-read.
    setOpened((latest) => (latest && latest === opened ? { shown: stored, isSent: result === true } : latest));
    if (result !== true) onChange?.();
    return result;
  }
  return { shown, check: () => stopIfStale(isUnchanged, words) };
}
