/** For a number that is grouped anew as it is typed: a browser would send the caret to its end, and the next digit with it. */
export function keepCaret() {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement)) return;
  const digitsBehind = field.value.slice(field.selectionEnd ?? Infinity).replace(/\D/g, '').length;
  if (digitsBehind === 0) return;
  // React has written the new text by then.
  queueMicrotask(() => {
    const at = Math.max(field.value.search(`(\\D*\\d){${digitsBehind}}$`), 0);
    field.setSelectionRange(at, at);
  });
}
