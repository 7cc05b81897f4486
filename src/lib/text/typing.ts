/** What a field keeps of what is typed or pasted into it. */

/** Digits, and with `decimals` one point or comma, which is kept as a point so that `Number` reads it. */
export function typedNumber(text: string, { maxDigits = Number.POSITIVE_INFINITY, decimals = 0 } = {}): string {
  const [whole, ...rest] = text.replace(decimals ? /[^\d.,]/g : /\D/g, '').split(/[.,]/);
  if (rest.length === 0) return whole.slice(0, maxDigits);
  return `${whole.slice(0, maxDigits) || '0'}.${rest.join('').slice(0, decimals)}`;
}

/** Whole rupiah. The cents of a pasted "Rp 15.000,00" would make it a hundred times as much. */
export const typedRupiah = (text: string): string => typedNumber(text.replace(/,\d{1,2}\s*$/, '')).replace(/^0+(?=\d)/, '');

/** Groups of digits. Any other sign ends a group, and so does one digit too many: a number pad has no colon. */
function typedGroups(text: string, widths: number[], signs: string): string {
  const groups = text.replace(/^\D+/, '').split(/\D/);
  for (let i = groups.length - 1; groups[i].length > widths[i]; i++) groups.push(groups[i].slice(widths[i]));
  return groups
    .slice(0, widths.length)
    .map((group, i) => signs.charAt(i - 1) + group.slice(0, widths[i]))
    .join('');
}

/** "20250309" and "2025.03.09" become "2025-03-09". Whether there is such a day is the form's to ask. */
export const typedDay = (text: string): string => typedGroups(text, [4, 2, 2], '--');

/** "0930", "930" and "09.30" become "09:30". */
export const typedClock = (text: string): string => typedGroups(text.replace(/^[3-9]\d{0,2}$/, '0$&'), [2, 2], ':');

/** "202503090930" becomes "2025-03-09 09:30", with this sign between the day and the clock. */
export const typedMoment = (text: string, between = ' '): string => typedGroups(text, [4, 2, 2, 2, 2], `--${between}:`);

/** For a field that is left: "2025-3-9" and "9:30" get their zeros. */
export const withLeadingZeros = (text: string): string => text.replace(/\d+/g, (digits) => digits.padStart(2, '0'));
