/** A phone carries all of the app's code: no error is cured by loading the app anew. */
export const reloadFor = (_error: unknown): boolean => false;
