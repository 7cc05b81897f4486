/** A browser would have to download the part, perhaps for nothing: it waits until it is needed. */
export const loadAhead = (_load: () => void) => {};
