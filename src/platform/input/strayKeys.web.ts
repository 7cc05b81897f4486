/** A hand scanner's Enter follows its last digit quicker than this; a hand's does not. */
const SAME_SCAN_MS = 100;

/**
 * In a browser a click takes the focus, and a hand scanner's Enter would press that button again. Keys that are typed outside
 * every field ask for the focus; where that is not to be had, as under a dialog, their Enter is dropped. Answers how to stop.
 */
export function onStrayKeys(takeFocus: () => void): () => void {
  let typedAt = -Infinity;
  function hear(event: KeyboardEvent) {
    const { key, target, timeStamp, ctrlKey, metaKey, altKey } = event;
    if (!(target instanceof Element) || target.matches('input, textarea') || ctrlKey || metaKey || altKey) return;
    if (/^\S$/.test(key)) {
      typedAt = timeStamp;
      if (!target.closest('[aria-modal]')) takeFocus();
    } else if (key === 'Enter' && timeStamp - typedAt < SAME_SCAN_MS) {
      event.preventDefault();
      event.stopPropagation();
    }
  }
  window.addEventListener('keydown', hear, true);
  return () => window.removeEventListener('keydown', hear, true);
}
