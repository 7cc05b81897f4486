const NO_BREAK_SPACE = '\u00a0';
/** A part with at most this many characters must not break. */
const SHORT = 16;

/**
 * Puts no-break spaces where a line must not break: inside the short parts of a text such as "2 potong · Rp 8.000", before the
 * dot between two parts, and between a small number and the next word.
 */
export const keepTogether = (text: string): string =>
  text
    .split(/(?<= [·•]) /)
    .map((part, _, { length }) => (length > 1 && part.length <= SHORT ? part.replaceAll(' ', NO_BREAK_SPACE) : part))
    .join(' ')
    .replace(/ (?=[·•] )/g, NO_BREAK_SPACE)
    .replace(/((?:^|[\s(])\d[\d.,]{0,3}%?) (?=[a-z])/gi, `$1${NO_BREAK_SPACE}`);
