/** The code in a mail has six digits. What is typed so far always starts in the first box and has no gaps. */
export const CODE_LENGTH = 6;

/** Boxes count from 0. */
export type Entry = { code: string; box: number };

/**
 * The code, and the box to go on in, after a box has reported `text` as its whole content: a digit, two where one is typed
 * beside another, or all that was pasted or filled in.
 * `leaving`: the next box was to take over already, and the keyboard was faster.
 */
export function typeDigits(code: string, box: number, text: string, leaving = false): Entry {
  const held = code[box];
  let digits = text.replace(/[^0-9]/g, '');
  if (digits.length === 2 && digits[0] === held && !leaving) digits = digits[1];

  if (digits === '') return { code: code.slice(0, box), box };
  if (digits.length >= CODE_LENGTH) return { code: digits.slice(0, CODE_LENGTH), box: CODE_LENGTH - 1 };
  const end = box + digits.length;
  const written = code.slice(0, box) + digits + code.slice(end);
  return { code: box > code.length ? code : written.slice(0, CODE_LENGTH), box: Math.min(end, CODE_LENGTH - 1) };
}

/** Backspace in an empty box takes the digit before it. */
export const eraseBefore = (code: string, box: number): Entry => ({ code: code.slice(0, box - 1), box: box - 1 });
