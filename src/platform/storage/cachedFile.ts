/** Sharing leaves a copy of the file in the app's cache. Deletes this copy if it still exists. */
export async function discardCachedFile(name: string): Promise<void> {
  const { File, Paths } = await import('expo-file-system');
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
}
