import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { csvFileName, withByteOrderMark } from '@/lib/text/csv';

/** Android carries about a megabyte from one app to another, and crashes over more. */
const LONGEST_MESSAGE = 100_000;

function cachedFile(name: string, content: string): string {
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
  file.create();
  file.write(content);
  return file.uri;
}

/** Hands a table to another app as a file. Closing the share sheet is no failure; what is one is thrown. */
export async function exportCsv(name: string, text: string): Promise<void> {
  const title = csvFileName(name);
  if (!(await isAvailableAsync())) {
    await Share.share({ message: text, title });
    return;
  }
  const uri = cachedFile(title, withByteOrderMark(text));
  await shareAsync(uri, { mimeType: 'text/csv', UTI: 'public.comma-separated-values-text', dialogTitle: title });
}

/** Hands a document to another app: as a message, or a long one as a file. */
export async function shareHtml(title: string, html: string): Promise<void> {
  if (html.length <= LONGEST_MESSAGE) await Share.share({ message: html, title });
  else await shareAsync(cachedFile(title, html), { mimeType: 'text/html', UTI: 'public.html', dialogTitle: title });
}
