/** "Kopi & Teh" becomes "KT". "Kopi" becomes "KO", or "K" if `lettersOfLoneWord` is 1. */
export function initialsOf(name: unknown, lettersOfLoneWord: 1 | 2 = 2): string {
  const [first = [], second] = (String(name ?? '').match(/\S+/g) ?? [])
    .filter((word) => !/^[&+/–-]$/.test(word))
    .map((word) => Array.from(word));
  return (second ? [first[0], second[0]] : first.slice(0, lettersOfLoneWord)).join('').toUpperCase();
}

/** Returns the first letter, digit or emoji of a name. Skips spaces and ASCII punctuation before it. */
export function shopLetterOf(name: string | undefined): string {
  const [letter = ''] = (name ?? '').replace(/^[\s!-/:-@[-`{-~]+/, '');
  return letter.toUpperCase();
}
