import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** No thumb types on within this time, and a scanner does, on a slow phone too. */
const KEY_GAP_MS = 120;
const SHORTEST_CODE = 6;
/** More keys than any count has: for a scanner that ends with Tab, or with nothing. */
const SHORTEST_WITHOUT_ENTER = 8;
/** "1,5" typed fast: the count field tells about it by itself. */
const WITH_COMMA = /^\d+[.,]\d{0,3}$/;

type Burst = { paused: boolean; keys: number; typed: string; from: number; undo: () => void };
type Options = {
  /** Asked before the first key of a burst is taken. */
  wayBack: () => () => void;
  onScan: (code: string) => void;
  /** Enter after a count. */
  onDone: () => void;
};

/**
 * After a scan the cursor stands in the count field, so the next scan is typed there. That is no count: at its end the line
 * gets back what it had, and the code is searched for.
 */
export function useScanInCount(count: string, { wayBack, onScan, onDone }: Options) {
  const burst = useRef<Burst>(undefined);
  /** The count that the focus has selected: the first key replaces it, also where it is the same digit. */
  const selected = useRef<string>(undefined);
  // The field keeps a burst whole: as a count it is cut to the largest there is.
  const [held, setHeld] = useState<string>();

  /** Answers whether it was a scan. A short SKU shows itself by its letters. */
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
    // A timer, not the clock: where the phone stalls in mid-scan, the keys that came meanwhile are taken before it.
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

  // Without a cursor the next scan would go nowhere.
  return { value: held ?? count, onFocus, onTyped, onSubmitEditing, blurOnSubmit: false };
}
