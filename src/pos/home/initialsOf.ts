/** Up to two letters: of the first two words, or of the only one. */
export function initialsOf(text?: string | null): string {
  const [first = '', second] = (text?.match(/\S+/g) ?? []).map((word) => Array.from(word));
  return (second ? [first[0], second[0]] : [...first].slice(0, 2)).join('').toUpperCase();
}
