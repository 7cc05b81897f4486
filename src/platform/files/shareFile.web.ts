import { csvFileName, withByteOrderMark } from '@/lib/text/csv';

/** A browser downloads the file instead of sharing it. */
async function download(name: string, content: string, type: string): Promise<void> {
  const href = URL.createObjectURL(new Blob([content], { type: `${type};charset=utf-8` }));
  Object.assign(document.createElement('a'), { href, download: name }).click();
  setTimeout(() => URL.revokeObjectURL(href), 60_000);
}

export const exportCsv = (name: string, text: string) => download(csvFileName(name), withByteOrderMark(text), 'text/csv');
export const shareHtml = (name: string, html: string) => download(name, html, 'text/html');
