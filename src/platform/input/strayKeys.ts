/** On a phone a touch leaves the focus in its field, and a hand scanner types there: no key goes astray. */
export const onStrayKeys =
  (_takeFocus: () => void): (() => void) =>
  () => {};
