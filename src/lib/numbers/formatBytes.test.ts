import { formatBytes } from './formatBytes';

test.each([
  [undefined, '—'],
  [null, '—'],
  [0, '0 B'],
  [1023, '1023 B'],
  [1024, '1.0 KB'],
  [1536, '1.5 KB'],
  [1048575, '1024.0 KB'],
  [1048576, '1.0 MB'],
  [3 * 1024 ** 3, '3072.0 MB'],
])('%p bytes read %s', (bytes, text) => expect(formatBytes(bytes)).toBe(text));
