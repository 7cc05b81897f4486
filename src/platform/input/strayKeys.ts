/** Does nothing on a phone, because a touch leaves the focus in the field. */
export const onStrayKeys =
  (_takeFocus: () => void): (() => void) =>
  () => {};
