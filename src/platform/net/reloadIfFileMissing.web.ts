/** Reloads the app if the file of a page could not be downloaded, because the router does not try again. */
export function reloadIfFileMissing(error: unknown): boolean {
  const fileIsMissing = error instanceof Error && error.name === 'AsyncRequireError';
  if (fileIsMissing) location.reload();
  return fileIsMissing;
}
