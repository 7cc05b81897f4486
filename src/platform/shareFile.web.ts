import { csvFileName, withByteOrderMark } from '@/lib/csv';

/** In a browser the file is a download. */
export async function exportCsv(name: string, text: string): Promise<void> {
  const href = URL.createObjectURL(new Blob([withByteOrderMark(text)], { type: 'text/csv;charset=utf-8' }));
  Object.assign(document.createElement('a'), { href, download: csvFileName(name) }).click();
  setTimeout(() => URL.revokeObjectURL(href), 60_000);
}
