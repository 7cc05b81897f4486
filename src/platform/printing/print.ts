/** Opens the system's print dialog with a whole HTML document. */
export async function printHtml(html: string): Promise<void> {
  await (await import('expo-print')).printAsync({ html });
}

/** Converts the document to a PDF and opens the share sheet. If the device cannot share, returns the address of the file. */
export async function sharePdf(html: string): Promise<{ savedAt?: string }> {
  const [print, sharing] = await Promise.all([import('expo-print'), import('expo-sharing')]);
  const { uri } = await print.printToFileAsync({ html });
  if (!(await sharing.isAvailableAsync())) return { savedAt: uri };
  await sharing.shareAsync(uri, { mimeType: 'application/pdf', UTI: '.pdf' });
  return {};
}
