/*
 * Checks what reaches the receipt printer: text reduced to printable ASCII, commands compared byte
 * by byte, Base64 compared with Node's own encoder, and line lengths compared with the 32
 * characters of the paper.
 */
import { toAmountRow, toCenteredText, toWrappedLines } from './columns';
import {
  alignCommand,
  BARCODE_TYPE,
  barcodeCommand,
  bytesToBase64,
  code128Content,
  encodeText,
  feedAndCutCommand,
} from './encoder';

// An emoji is two UTF-16 units, so it prints as two question marks. With the tab, "ß" and "·",
// that makes five.
test.each([
  ['Café\r\n', 'Cafe\r\n'],
  ['a\tß·😀', 'a?????'],
  ['\x1b@\x1dV', '?@?V'],
  [null, ''],
])('the printer receives the text %j as %j', (text, printed) => expect(String.fromCharCode(...encodeText(text))).toBe(printed));

// The barcode's length byte is 5, because "A{" is sent as "{BA{{".
test.each([
  [alignCommand(5), [27, 97, 2]],
  [alignCommand(-1), [27, 97, 0]],
  [alignCommand('wide'), [27, 97, 0]],
  [feedAndCutCommand(0), [29, 86, 0]],
  [
    barcodeCommand(BARCODE_TYPE.CODE128, code128Content('A{')),
    [29, 119, 2, 29, 104, 60, 29, 102, 0, 29, 72, 2, 29, 107, 73, 5, 123, 66, 65, 123, 123],
  ],
])('printer command no. %# has the right bytes', (bytes, expected) => expect(bytes).toEqual(expected));

test.each(['', 'é', 'x'.repeat(256)])('a barcode cannot contain %j', (content) => {
  expect(() => barcodeCommand(BARCODE_TYPE.CODE128, content)).toThrow();
});

test.each([[[]], [[255]], [[0, 200]], [[1, 2, 3, 300]]])('the bytes %j are encoded as Base64', (bytes) => {
  expect(bytesToBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
});

test('no printed line is wider than the paper', () => {
  // The prefix counts too: 5 + 60 = 65 characters, which is 32 + 32 + 1.
  expect(toWrappedLines('Add: ', 'x'.repeat(60)).map(({ length }) => length)).toEqual([32, 32, 1]);
  expect(toAmountRow('a'.repeat(23), '12345678')).toBe(`${'a'.repeat(23)} 12345678`);
  // 24 + 8 characters would fill the line without a space between label and value, so the value
  // moves down.
  expect(toAmountRow('a'.repeat(24), '12345678')).toBe(`${'a'.repeat(24)}\n12345678`);
  expect(toCenteredText('x'.repeat(40))).toBe('x'.repeat(32));
});
