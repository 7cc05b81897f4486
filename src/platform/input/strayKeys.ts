/** Does nothing on a phone. In a browser, calls `_takeFocus` when a key is typed outside all fields and dialogs. */
export const onStrayKeys =
  (_takeFocus: () => void): (() => void) =>
  () => {};
