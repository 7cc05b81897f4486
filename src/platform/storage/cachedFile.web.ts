/** A browser keeps no copy of a download. */
export async function discardCachedFile(_name: string): Promise<void> {}
