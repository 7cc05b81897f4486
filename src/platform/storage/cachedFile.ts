/** Deletes a shared file from the app's cache, if it is still there. */
export async function discardCachedFile(name: string): Promise<void> {
  const { File, Paths } = await import('expo-file-system');
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
}
