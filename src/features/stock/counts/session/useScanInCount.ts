import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** The longest pause between two keys of a scanner. People type more slowly. */
const KEY_GAP_MS = 120;
const SHORTEST_CODE = 6;
/** Longer than any count. For scanners that do not press Enter at the end. */
const SHORTEST_WITHOUT_ENTER = 8;
/** A count such as "1,5", typed fast. The count field itself reports it. */
const WITH_COMMA = /^\d+[.,]\d{0,3}$/;

type Burst = { paused: boolean; keys: number; typed: string; from: number; undo: () => void };
type Options = {
  /** Called before the first key of a burst changes the count. Returns a function that restores the count. */
  wayBack: () => () => void;
  onScan: (code: string) => void;
  /** Called when the user presses Enter after a count. */
  onDone: () => void;
};

/**
 * After a scan, the focus is in a count field, so the next scan is typed into that field. This hook recognises the scan by its
 * speed, restores the count and searches for the code.
 */
export function useScanInCount(count: string, { wayBack, onScan, onDone }: Options) {
  const burst = useRef<Burst>(undefined);
  /** The count that was selected on focus. The first key replaces it, even if the digit is the same. */
  const selected = useRef<string>(undefined);
  // The full text of a burst, because a count would be cut to the largest allowed number.
  const [held, setHeld] = useState<string>();

  /** Ends a burst and returns whether it was a scan. A short SKU is recognised by its letters. */
  function endBurst(shortest: number): boolean {
    const ended = burst.current;
    burst.current = undefined;
    setHeld(undefined);
    if (!ended || ended.keys < (/[a-z]/i.test(ended.typed) ? 2 : shortest)) return false;
    ended.undo();
    onScan(ended.typed.slice(ended.from));
    return true;
  }

  const onQuiet = useEffectEvent(() => endBurst(SHORTEST_WITHOUT_ENTER));
  useEffect(() => {
    if (held === undefined) return;
    const timer = setTimeout(onQuiet, 2 * KEY_GAP_MS);
    return () => clearTimeout(timer);
  }, [held]);

  const underWay = () => (burst.current?.paused ? undefined : burst.current);

  function onTyped(typed: string) {
    const isBehindCount = selected.current !== count && typed.length > count.length && typed.startsWith(count);
    selected.current = undefined;
    const soFar = underWay() ?? { keys: 0, from: isBehindCount ? count.length : 0, undo: wayBack() };
    const now: Burst = { ...soFar, paused: false, keys: soFar.keys + 1, typed };
    burst.current = now;
    // Use a timer instead of the clock: if the phone stalls during a scan, the waiting keys are handled before the timer fires.
    setTimeout(() => {
      now.paused = true;
    }, KEY_GAP_MS);
    setHeld((soFar.keys > 0 && !WITH_COMMA.test(typed)) || /[a-z]/i.test(typed) ? typed : undefined);
  }

  function onSubmitEditing() {
    if (!endBurst(underWay() ? SHORTEST_CODE : SHORTEST_WITHOUT_ENTER)) onDone();
  }

  function onFocus() {
    selected.current = count;
  }

  // Keep the focus, because the next scan is typed into the focused field.
  return { value: held ?? count, onFocus, onTyped, onSubmitEditing, blurOnSubmit: false };
}
