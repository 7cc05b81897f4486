/** In a browser, a download leaves no copy in the cache. */
export async function discardCachedFile(_name: string): Promise<void> {}
