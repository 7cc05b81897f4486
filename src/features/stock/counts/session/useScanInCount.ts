import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** The longest pause between two keys of a scanner, in milliseconds. Most people type more slowly. */
const KEY_GAP_MS = 120;
const SHORTEST_CODE = 6;
/**
 * A text of at least this many fast keys is a scan even without Enter, because some scanners do not press Enter. Hardly any count
 * is this long.
 */
const SHORTEST_WITHOUT_ENTER = 8;
/** Matches a count with decimals, such as "1,5". The count field reports such a text as an error. */
const WITH_COMMA = /^\d+[.,]\d{0,3}$/;

type Burst = { paused: boolean; keys: number; typed: string; from: number; undo: () => void };
type Options = {
  /** Called before a series of keys changes the count. Returns a function that restores the count. */
  wayBack: () => () => void;
  onScan: (code: string) => void;
  /** Called when the user presses Enter after a count. */
  onDone: () => void;
};

/**
 * Recognises a scan in a count field. After a scan has found an item, the focus is in its count field, so the next scan is typed
 * there. The hook detects the scan by its speed, restores the count and calls `onScan` with the code.
 */
export function useScanInCount(count: string, { wayBack, onScan, onDone }: Options) {
  const burst = useRef<Burst>(undefined);
  /**
   * The count that was selected when the field got the focus. The first key replaces the selected count, even if both are the
   * same digit.
   */
  const selected = useRef<string>(undefined);
  // The full text of a fast series of keys. The count itself would be cut to the largest allowed number.
  const [burstText, setBurstText] = useState<string>();

  /**
   * Ends a fast series of keys. Returns true if it was a scan. A text with letters is a scan even if it is short, such as some
   * SKUs.
   */
  function endBurst(shortest: number): boolean {
    const ended = burst.current;
    burst.current = undefined;
    setBurstText(undefined);
    if (!ended || ended.keys < (/[a-z]/i.test(ended.typed) ? 2 : shortest)) return false;
    ended.undo();
    onScan(ended.typed.slice(ended.from));
    return true;
  }

  const onQuiet = useEffectEvent(() => endBurst(SHORTEST_WITHOUT_ENTER));
  useEffect(() => {
    if (burstText === undefined) return;
    const timer = setTimeout(onQuiet, 2 * KEY_GAP_MS);
    return () => clearTimeout(timer);
  }, [burstText]);

  const underWay = () => (burst.current?.paused ? undefined : burst.current);

  function onTyped(typed: string) {
    const isBehindCount = selected.current !== count && typed.length > count.length && typed.startsWith(count);
    selected.current = undefined;
    const soFar = underWay() ?? { keys: 0, from: isBehindCount ? count.length : 0, undo: wayBack() };
    const now: Burst = { ...soFar, paused: false, keys: soFar.keys + 1, typed };
    burst.current = now;
    // Do not compare times here. If the phone stalls during a scan, the waiting keys are handled before this timer fires, so they
    // still count as fast.
    setTimeout(() => {
      now.paused = true;
    }, KEY_GAP_MS);
    setBurstText((soFar.keys > 0 && !WITH_COMMA.test(typed)) || /[a-z]/i.test(typed) ? typed : undefined);
  }

  function onSubmitEditing() {
    if (!endBurst(underWay() ? SHORTEST_CODE : SHORTEST_WITHOUT_ENTER)) onDone();
  }

  function onFocus() {
    selected.current = count;
  }

  // Keep the focus, because the next scan is typed into the focused field.
  return { value: burstText ?? count, onFocus, onTyped, onSubmitEditing, blurOnSubmit: false };
}
