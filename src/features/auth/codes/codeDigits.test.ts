/*
 * Checks the pure functions behind the six code boxes: what the code becomes after typing, pasting
 * or deleting, and which box gets the focus next.
 */
import { eraseBefore, typeDigits } from './codeDigits';

// For `92` in box 1 of `1234`, the first digit is not the old digit 2, so both digits are kept:
// `1` + `92` + `4` gives `1924`, and the focus goes to box 3.
test.each([
  // Columns: what happens, the code before, the box, its whole text, the code after, and the box that gets the focus.
  ['the first digit', '', 0, '4', '4', 1],
  ['a digit typed after the old digit of the box', '1234', 1, '29', '1934', 2],
  ['the same digit typed again', '1234', 1, '22', '1234', 2],
  ['a digit typed before the old digit of the box', '1234', 1, '92', '1924', 3],
  ['letters', '12', 2, 'a', '12', 2],
  ['a few pasted digits', '', 0, '48-2', '482', 3],
  ['more digits than there are boxes left', '1234', 4, '5678', '123456', 5],
  ['an autofilled code, with the words around it', '', 0, 'Kode: 482 913', '482913', 5],
  ['nine digits pasted into a later box', '123', 3, '987654321', '987654', 5],
  ['a digit deleted in the middle', '123456', 2, '', '12', 2],
  ['a digit after an empty box', '12', 4, '7', '12', 5],
])('the code and the next box are correct for this input: %s', (_, before, box, text, code, next) => {
  expect(typeDigits(before, box, text)).toEqual({ code, box: next });
});

test('a digit that is typed before the focus has moved belongs to the next box', () => {
  // Without the last argument, the 1 would count as the old digit of the box, and the result would
  // be the code `2` with the focus on box 1.
  expect(typeDigits('1', 0, '12', true)).toEqual({ code: '12', box: 2 });
});

test('backspace in an empty box deletes the digit before it, if there is one', () => {
  expect(eraseBefore('123', 3)).toEqual({ code: '12', box: 2 });
  // Box 5 lies beyond the two digits, so nothing is deleted and only the focus moves.
  expect(eraseBefore('12', 5)).toEqual({ code: '12', box: 4 });
});
