import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { csvFileName, withByteOrderMark } from '@/lib/text/csv';

function writeToCache(name: string, content: string): string {
  const file = new File(Paths.cache, name);
  if (file.exists) file.delete();
  file.create();
  file.write(content);
  return file.uri;
}

/** Does not throw if the user closes the share sheet without sharing. */
export async function exportCsv(name: string, text: string): Promise<void> {
  const title = csvFileName(name);
  if (!(await isAvailableAsync())) {
    await Share.share({ message: text, title });
    return;
  }
  const uri = writeToCache(title, withByteOrderMark(text));
  await shareAsync(uri, { mimeType: 'text/csv', UTI: 'public.comma-separated-values-text', dialogTitle: title });
}

/** Shares an HTML document as a file. If the phone cannot share files, shares the HTML source as text. */
export async function shareHtml(title: string, html: string): Promise<void> {
  if (!(await isAvailableAsync())) {
    await Share.share({ message: html, title });
    return;
  }
  await shareAsync(writeToCache(title, html), { mimeType: 'text/html', UTI: 'public.html', dialogTitle: title });
}
