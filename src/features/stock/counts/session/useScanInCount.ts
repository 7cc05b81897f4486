import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isCode } from '@/lib/numbers/stepQuantity';

/** A pause of this length, in milliseconds, separates a typed count from a scan. */
const PAUSE_MS = 250;
/** The longest pause between two keys of a good scanner. Most people type more slowly. */
const SCANNER_GAP_MS = 120;
const MIN_CODE_LENGTH = 6;

/** The keys since the last pause. `text` is the text of the field, in which a code begins at `codeStart`. */
type KeySeries = { text: string; codeStart: number; isFast: boolean; undo: () => void };
type Options = {
  /** Called before a series of keys changes the count. Returns a function that restores the count. */
  prepareUndo: () => () => void;
  onScan: (code: string) => void;
  /** Called when the user presses Enter after a count. */
  onDone: () => void;
};

/** If a code is scanned into a count field, restores the count and passes the code to `onScan`. */
export function useScanInCount(count: string, { prepareUndo, onScan, onDone }: Options) {
  const keySeries = useRef<KeySeries>(undefined);
  /** The count that was selected when the field got the focus. */
  const selectedCount = useRef<string>(undefined);
  const [seriesText, setSeriesText] = useState<string>();

  /** Returns true if the series of keys was a scan. */
  function endSeries({ hasEnter = false } = {}): boolean {
    const series = keySeries.current;
    keySeries.current = undefined;
    setSeriesText(undefined);
    if (!series) return false;
    const code = series.text.slice(series.codeStart);
    // A short code looks like a count, unless it is typed very fast and ends with Enter.
    const isShortCode = hasEnter && series.isFast && (code.length >= MIN_CODE_LENGTH || /[a-z]{2}/i.test(code));
    const isScan = isShortCode || isCode(code);
    if (isScan || isCode(series.text)) series.undo();
    if (isScan) onScan(code);
    return isScan;
  }

  const onPause = useEffectEvent(() => endSeries());
  useEffect(() => {
    if (seriesText === undefined) return;
    const timer = setTimeout(onPause, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [seriesText]);

  function onTyped(text: string) {
    // If the count was selected, the typed text has replaced the count, even if the text begins with the same digits.
    const isBehindCount = selectedCount.current !== count && text.length > count.length && text.startsWith(count);
    selectedCount.current = undefined;
    const series = keySeries.current ?? { codeStart: isBehindCount ? count.length : 0, isFast: true, undo: prepareUndo() };
    const newSeries = { ...series, text };
    keySeries.current = newSeries;
    setSeriesText(text);
    // Do not compare times. If the phone stalls during a scan, the waiting keys are handled before this timer fires.
    setTimeout(() => {
      if (keySeries.current === newSeries) newSeries.isFast = false;
    }, SCANNER_GAP_MS);
  }

  function onSubmitEditing() {
    if (!endSeries({ hasEnter: true })) onDone();
  }

  function onFocus() {
    selectedCount.current = count;
  }

  // The field keeps a code until its value changes, so the code must be the value until the count is restored.
  const value = seriesText !== undefined && isCode(seriesText) ? seriesText : count;
  // Keep the focus, because the next scan is typed into the focused field.
  return { value, onFocus, onTyped, onSubmitEditing, blurOnSubmit: false };
}
