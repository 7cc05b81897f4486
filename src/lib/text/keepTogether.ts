const SPACE = '\u00a0';
/** A part with at most this many characters fits on one line of any column, together with its dot. */
const SHORT = 16;

/**
 * Replaces spaces where a text must not wrap. In a text with dots between its parts, short parts stay whole and the line breaks
 * after a dot. A small number stays with the word after it.
 */
export const keepTogether = (text: string): string =>
  text
    .split(/(?<= [·•]) /)
    .map((fact, _, { length }) => (length > 1 && fact.length <= SHORT ? fact.replaceAll(' ', SPACE) : fact))
    .join(' ')
    .replace(/ (?=[·•] )/g, SPACE)
    .replace(/((?:^|[\s(])\d[\d.,]{0,3}%?) (?=[a-z])/gi, `$1${SPACE}`);
