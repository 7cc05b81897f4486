/** Does nothing, because a browser would download code that the user may never need. */
export const loadAhead = (_load: () => void) => {};
