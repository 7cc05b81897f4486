/** If Enter follows another key within this time, the keys probably come from a barcode scanner. */
const SAME_SCAN_MS = 100;

/**
 * In a browser, a click moves the focus to a button, and the Enter of a barcode scanner would press that button again. Calls
 * `takeFocus` when a key is typed outside all fields and dialogs, so that the code and its Enter go to a field. Blocks the Enter if
 * the focus is still outside a field. Returns a function that stops listening.
 */
export function onStrayKeys(takeFocus: () => void): () => void {
  let typedAt = -Infinity;
  function handleKey(event: KeyboardEvent) {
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
  window.addEventListener('keydown', handleKey, true);
  return () => window.removeEventListener('keydown', handleKey, true);
}
