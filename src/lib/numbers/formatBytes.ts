const KB = 1024;
const MB = KB * KB;

/** Returns a file size as text, such as "1.5 MB". The format is the same in both languages. */
export function formatBytes(bytes?: number | null): string {
  if (bytes === undefined || bytes === null) return '—';
  if (bytes < KB) return `${bytes} B`;
  return bytes < MB ? `${(bytes / KB).toFixed(1)} KB` : `${(bytes / MB).toFixed(1)} MB`;
}
