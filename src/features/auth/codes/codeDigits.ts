/** A code in an e-mail has six digits. The typed digits always start in the first box and have no gaps. */
export const CODE_LENGTH = 6;

/** The first `box` is 0. */
export type BoxEntry = { code: string; box: number };

/** Returns the new code and the box that gets the focus. */
export function typeDigits(code: string, box: number, newBoxText: string, isFocusMoving = false): BoxEntry {
  const oldDigit = code[box];
  let digits = newBoxText.replace(/[^0-9]/g, '');
  // A digit that is typed after the old digit replaces it. If the focus was moving, the new digit belongs to the next box.
  if (digits.length === 2 && digits[0] === oldDigit && !isFocusMoving) digits = digits[1];

  if (digits === '') return { code: code.slice(0, box), box };
  if (digits.length >= CODE_LENGTH) return { code: digits.slice(0, CODE_LENGTH), box: CODE_LENGTH - 1 };
  const end = box + digits.length;
  const newCode = code.slice(0, box) + digits + code.slice(end);
  return { code: box > code.length ? code : newCode.slice(0, CODE_LENGTH), box: Math.min(end, CODE_LENGTH - 1) };
}

/** Goes from an empty box back to the previous box, and deletes the digit there. */
export const eraseBefore = (code: string, box: number): BoxEntry => ({ code: code.slice(0, box - 1), box: box - 1 });
