/** The first letters of the first two words, for a picture that is missing. */
export function initialsOf(name: unknown): string {
  const [first = '?', second = ''] = String(name || '?').match(/\S+/g) ?? [];
  return [first, second]
    .map((word) => Array.from(word)[0] ?? '')
    .join('')
    .toUpperCase();
}
