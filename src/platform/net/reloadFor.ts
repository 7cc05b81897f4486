/** A phone has all files of the app, so there is no missing file that a reload could download. */
export const reloadFor = (_error: unknown): boolean => false;
