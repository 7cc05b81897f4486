/** Never reloads on a phone, because the installed app already contains all its files. */
export const reloadIfFileMissing = (_error: unknown): boolean => false;
