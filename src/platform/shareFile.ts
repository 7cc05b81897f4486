import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { csvFileName, withByteOrderMark } from '@/lib/csv';

/** Hands a table to another app as a file. Closing the share sheet is no failure; what is one is thrown. */
export async function exportCsv(name: string, text: string): Promise<void> {
  const title = csvFileName(name);
  if (!(await isAvailableAsync())) {
    await Share.share({ message: text, title });
    return;
  }
  const file = new File(Paths.cache, title);
  if (file.exists) file.delete();
  file.create();
  file.write(withByteOrderMark(text));
  await shareAsync(file.uri, { mimeType: 'text/csv', UTI: 'public.comma-separated-values-text', dialogTitle: title });
}
