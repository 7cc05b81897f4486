const NO_BREAK_SPACE = '\u00a0';
/** A part with at most this many characters must not break. */
const SHORT = 16;

/** Puts no-break spaces where a line must not break, for example in "2 potong · Rp 8.000". */
export const keepTogether = (text: string): string =>
  text
    .split(/(?<= [·•]) /)
    .map((part, _, { length }) => (length > 1 && part.length <= SHORT ? part.replaceAll(' ', NO_BREAK_SPACE) : part))
    .join(' ')
    // A line must not begin with the dot between two parts.
    .replace(/ (?=[·•] )/g, NO_BREAK_SPACE)
    // A small number stays with the next word, as in "5 kg".
    .replace(/((?:^|[\s(])\d[\d.,]{0,3}%?) (?=[a-z])/gi, `$1${NO_BREAK_SPACE}`);
