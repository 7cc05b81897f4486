/** The text of a table that the user picks among the device's files; null when they go back. */
export async function readPickedCsvText(): Promise<string | null> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const type = ['text/csv', 'text/comma-separated-values', 'text/plain', 'application/vnd.ms-excel'];
  const picked = (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0];
  if (!picked) return null;
  // A browser hands over the file itself, a phone the address of its copy.
  if (picked.file) return picked.file.text();
  const { File } = await import('expo-file-system');
  return new File(picked.uri).text();
}

/** Any files that the user picks among the device's; none when they go back. */
export async function pickDocuments(): Promise<{ uri: string; name: string; mimeType?: string }[]> {
  const { getDocumentAsync } = await import('expo-document-picker');
  return (await getDocumentAsync({ multiple: true })).assets ?? [];
}

/** One file of the given kinds; none when the user goes back. */
export async function pickDocument(
  type: string | string[],
): Promise<{ uri: string; name: string; mimeType?: string } | undefined> {
  const { getDocumentAsync } = await import('expo-document-picker');
  return (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0];
}
