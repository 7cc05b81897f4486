/** A phone has all files of the app, so there is no missing file that a reload could download. */
export const reloadIfFileMissing = (_error: unknown): boolean => false;
