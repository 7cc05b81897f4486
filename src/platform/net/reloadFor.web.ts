/** Loads the app anew where a page's file did not come, which the router would never ask for again. Says whether it does. */
export function reloadFor(error: unknown): boolean {
  const fileIsMissing = error instanceof Error && error.name === 'AsyncRequireError';
  if (fileIsMissing) location.reload();
  return fileIsMissing;
}
