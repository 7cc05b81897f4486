/** The widths of the two bars and two spaces that draw a digit, for the digits from 0 to 9. */
const DIGIT_WIDTHS = ['3211', '2221', '2122', '1411', '1132', '1231', '1114', '1312', '1213', '3112'];
/** The first digit of an EAN-13 has no bars. This digit decides which of the next six digits have reversed widths (G). */
const PARITIES = ['LLLLLL', 'LLGLGG', 'LLGGLG', 'LLGGGL', 'LGLLGG', 'LGGLLG', 'LGGGLL', 'LGLGLG', 'LGLGGL', 'LGGLGL'];
const GUARD = [1, 1, 1];
const CENTRE_GUARD = [1, 1, 1, 1, 1];

/** Calculates the GS1 check digit that follows `digits`. */
export function eanCheckDigit(digits: string): number {
  const sum = [...digits].reverse().reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 1 : 3), 0);
  return (10 - (sum % 10)) % 10;
}

export const looksLikeEan = (text: string): boolean => /^(\d{13}|\d{8})$/.test(text);
export const isValidEan = (text: string): boolean =>
  looksLikeEan(text) && eanCheckDigit(text.slice(0, -1)) === Number(text.at(-1));

/** Returns the widths of the bars and spaces of a valid EAN-13 or EAN-8, starting with a bar. */
export function eanWidths(text: string): number[] {
  const [parity, drawnDigits] = text.length === 13 ? [PARITIES[Number(text[0])], text.slice(1)] : ['LLLL', text];
  const digitWidths = [...drawnDigits].map((digit, i) => {
    const widths = [...DIGIT_WIDTHS[Number(digit)]].map(Number);
    return parity[i] === 'G' ? widths.reverse() : widths;
  });
  return [GUARD, ...digitWidths.slice(0, parity.length), CENTRE_GUARD, ...digitWidths.slice(parity.length), GUARD].flat();
}
