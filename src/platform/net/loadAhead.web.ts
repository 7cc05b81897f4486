/** A browser would have to download the part, so it is only loaded when it is needed. */
export const loadAhead = (_load: () => void) => {};
