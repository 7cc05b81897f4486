/** Deletes a file that was once handed to another app, if it still lies in the app's cache. */
export async function discardCachedFile(name: string): Promise<void> {
  const { File, Paths } = await import('expo-file-system');
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
}
