const SPACE = '\u00a0';
/** Letters that find room on one line in any column. */
const SHORT = 14;

const shortWhole = (fact: string) => (fact.length > SHORT ? fact : fact.replaceAll(' ', SPACE));

/**
 * How a text may break into lines: facts with dots between them break after a dot and, where short, only there. A small number
 * stays with its word.
 */
export const keepTogether = (text: string): string => {
  const facts = text.split(' · ');
  const whole = facts.length > 1 ? facts.map(shortWhole).join(`${SPACE}· `) : text;
  return whole.replace(/((?:^|[\s(])\d[\d.,]{0,3}%?) (?=[a-z])/gi, `$1${SPACE}`);
};
