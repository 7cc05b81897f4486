/** A phone has all of the app's code, so reloading the app cannot fix an error. */
export const reloadFor = (_error: unknown): boolean => false;
