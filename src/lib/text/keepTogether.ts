const SPACE = '\u00a0';
/** With its dot, a fact of so many letters finds room on one line in any column. */
const SHORT = 16;

/**
 * How a text may break into lines: facts with dots between them break after a dot and, where short, only there. A small number
 * stays with its word.
 */
export const keepTogether = (text: string): string =>
  text
    .split(/(?<= [·•]) /)
    .map((fact, _, { length }) => (length > 1 && fact.length <= SHORT ? fact.replaceAll(' ', SPACE) : fact))
    .join(' ')
    .replace(/ (?=[·•] )/g, SPACE)
    .replace(/((?:^|[\s(])\d[\d.,]{0,3}%?) (?=[a-z])/gi, `$1${SPACE}`);
