import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** The longest pause between two keys of a scanner, in milliseconds. Most people type more slowly. */
const KEY_GAP_MS = 120;
const MIN_CODE_LENGTH = 6;
/** Some scanners do not press Enter. Hardly any count is this long, so a fast text of this length is a scan. */
const MIN_LENGTH_WITHOUT_ENTER = 8;
/** Matches a count with a comma or point, such as "1,5" or "1.750". Without Enter, such a text is not a scan. */
const WITH_COMMA = /^\d+[.,]\d{0,3}$/;

type KeySeries = { paused: boolean; keyCount: number; typed: string; codeStart: number; undo: () => void };
type Options = {
  /** Called before a series of keys changes the count. Returns a function that restores the count. */
  prepareUndo: () => () => void;
  onScan: (code: string) => void;
  /** Called when the user presses Enter after a count. */
  onDone: () => void;
};

/** Finds scanned codes in a count field, because a scanner types its code into the focused field. */
export function useScanInCount(count: string, { prepareUndo, onScan, onDone }: Options) {
  const keySeries = useRef<KeySeries>(undefined);
  /** The count that was selected when the field got the focus. */
  const selectedCount = useRef<string>(undefined);
  // The full text of a fast series of keys. The count itself would be cut to the largest allowed number.
  const [seriesText, setSeriesText] = useState<string>();

  /** Returns true if the series of keys was a scan. */
  function endSeries(minLength: number): boolean {
    const endedSeries = keySeries.current;
    keySeries.current = undefined;
    setSeriesText(undefined);
    if (!endedSeries) return false;
    // A count has no letters, so even a short text such as "P-51" is a scan.
    const minKeyCount = /[a-z]/i.test(endedSeries.typed) ? 2 : minLength;
    if (endedSeries.keyCount < minKeyCount) return false;
    endedSeries.undo();
    onScan(endedSeries.typed.slice(endedSeries.codeStart));
    return true;
  }

  const onPause = useEffectEvent(() => endSeries(MIN_LENGTH_WITHOUT_ENTER));
  useEffect(() => {
    if (seriesText === undefined) return;
    const timer = setTimeout(onPause, 2 * KEY_GAP_MS);
    return () => clearTimeout(timer);
  }, [seriesText]);

  const currentSeries = () => (keySeries.current?.paused ? undefined : keySeries.current);

  function onTyped(typed: string) {
    // If the count was selected, the typed text has replaced the count, even if the text begins with the same digits.
    const isBehindCount = selectedCount.current !== count && typed.length > count.length && typed.startsWith(count);
    selectedCount.current = undefined;
    const seriesBefore = currentSeries() ?? { keyCount: 0, codeStart: isBehindCount ? count.length : 0, undo: prepareUndo() };
    const series: KeySeries = { ...seriesBefore, paused: false, keyCount: seriesBefore.keyCount + 1, typed };
    keySeries.current = series;
    // Do not compare times. If the phone stalls during a scan, the waiting keys are handled before this timer fires.
    setTimeout(() => {
      series.paused = true;
    }, KEY_GAP_MS);
    setSeriesText((seriesBefore.keyCount > 0 && !WITH_COMMA.test(typed)) || /[a-z]/i.test(typed) ? typed : undefined);
  }

  function onSubmitEditing() {
    if (!endSeries(currentSeries() ? MIN_CODE_LENGTH : MIN_LENGTH_WITHOUT_ENTER)) onDone();
  }

  function onFocus() {
    selectedCount.current = count;
  }

  // Keep the focus, because the next scan is typed into the focused field.
  return { value: seriesText ?? count, onFocus, onTyped, onSubmitEditing, blurOnSubmit: false };
}
