/** Opens the system's print dialog with a whole HTML document. */
export async function printHtml(html: string): Promise<void> {
  await (await import('expo-print')).printAsync({ html });
}

/** Makes a PDF of the document and hands it to the share sheet. Where there is none, answers where the file lies. */
export async function sharePdf(html: string): Promise<{ savedAt?: string }> {
  const [print, sharing] = await Promise.all([import('expo-print'), import('expo-sharing')]);
  const { uri } = await print.printToFileAsync({ html });
  if (!(await sharing.isAvailableAsync())) return { savedAt: uri };
  await sharing.shareAsync(uri, { mimeType: 'application/pdf', UTI: '.pdf' });
  return {};
}
