import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { useAsShown } from './useAsShown';

type Step<Shown> = {
  /** Whether its sheet is open. A step without one rests on what is shown as it is taken. */
  open?: boolean;
  /** What it rests on, as the page has it. */
  live: Shown;
  /** Reads that anew. */
  read: () => Promise<Shown>;
  /** True where both are the same to this step. A text says what has changed. */
  compare: (now: Shown, shown: Shown) => boolean | string;
  /** For where it answers without one. */
  words?: string;
  stale: readonly QueryKey[];
  /** For a question about what lies behind it: there it has to be looked at before the next press. */
  onChange?: () => void;
};

/**
 * `useAsShown` for a step that has a sheet of its own. `shown` stays as it was when that came up, whatever is read behind it, and
 * becomes what `check` finds: the next press means it.
 *
 *     const { shown, check } = useStep({ open: form.modal.open, live: transfer, read, compare, stale });
 *     form.save(write, { check })
 */
export function useStep<Shown>({ open = false, live, read, compare, words, stale, onChange }: Step<Shown>) {
  const asShown = useAsShown(...stale);
  const [held, hold] = useState<{ shown: Shown; isSent?: boolean }>();
  if (open !== !!held) hold(open ? { shown: live } : undefined);
  // What is read once the step has been sent is mostly its own doing.
  const shown = held && !held.isSent ? held.shown : live;

  async function isAsShown() {
    const now = await read();
    const found = compare(now, shown);
    // The sheet may have been opened anew meanwhile.
    hold((latest) => (latest && latest === held ? { shown: now, isSent: found === true } : latest));
    if (found !== true) onChange?.();
    return found;
  }
  return { shown, check: () => asShown(isAsShown, words) };
}
