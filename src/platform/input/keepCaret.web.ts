/** Call this before the app changes a typed amount to a text like "1.750". Otherwise, the browser moves the cursor to the end. */
export function keepCaret() {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement)) return;
  const digitsAfterCaret = field.value.slice(field.selectionEnd ?? Infinity).replace(/\D/g, '').length;
  if (digitsAfterCaret === 0) return;
  // Wait for the next microtask, because React must write the new text first.
  queueMicrotask(() => {
    const caret = Math.max(field.value.search(`(\\D*\\d){${digitsAfterCaret}}$`), 0);
    field.setSelectionRange(caret, caret);
  });
}
