/** Not needed on a phone: a touch leaves the focus in the field, so the text of a barcode scanner always arrives there. */
export const onStrayKeys =
  (_takeFocus: () => void): (() => void) =>
  () => {};
