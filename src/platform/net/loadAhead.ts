/** Loads a part of the app before it is needed: a phone has it already and only has to read it. */
export const loadAhead = (load: () => void) => load();
