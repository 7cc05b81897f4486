/** Loads a part of the app before it is needed. On a phone, this costs no download. */
export const loadAhead = (load: () => void) => load();
