/**
 * For a picture that is missing: the first letters of the first two words. A word that stands alone gives two letters, or
 * one where asked; no word gives none. A sign that joins two words is not one.
 */
export function initialsOf(name: unknown, lettersOfLoneWord: 1 | 2 = 2): string {
  const [first = [], second] = (String(name ?? '').match(/\S+/g) ?? [])
    .filter((word) => !/^[&+/–-]$/.test(word))
    .map((word) => Array.from(word));
  return (second ? [first[0], second[0]] : first.slice(0, lettersOfLoneWord)).join('').toUpperCase();
}

/** The first letter or digit of a name, past blanks and punctuation. */
export function shopLetterOf(name: string | undefined): string {
  const [letter = ''] = (name ?? '').replace(/^[\s!-/:-@[-`{-~]+/, '');
  return letter.toUpperCase();
}
