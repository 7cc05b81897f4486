/**
 * Does nothing on a phone, because a touch leaves the focus in the field and the text of a barcode scanner always arrives there.
 */
export const onStrayKeys =
  (_takeFocus: () => void): (() => void) =>
  () => {};
