/** Lets the user choose a CSV file and returns its text, or null if the user cancels. */
export async function readPickedCsvText(): Promise<string | null> {
  const { getDocumentAsync } = await import('expo-document-picker');
  const type = ['text/csv', 'text/comma-separated-values', 'text/plain', 'application/vnd.ms-excel'];
  const picked = (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0];
  if (!picked) return null;
  // A browser returns the file itself. A phone returns the address of a copy.
  if (picked.file) return picked.file.text();
  const { File } = await import('expo-file-system');
  return new File(picked.uri).text();
}

export async function pickDocuments(): Promise<{ uri: string; name: string; mimeType?: string }[]> {
  const { getDocumentAsync } = await import('expo-document-picker');
  return (await getDocumentAsync({ multiple: true })).assets ?? [];
}

export async function pickDocument(
  type: string | string[],
): Promise<{ uri: string; name: string; mimeType?: string } | undefined> {
  const { getDocumentAsync } = await import('expo-document-picker');
  return (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0];
}
