import { readBarcode } from '@/testing/readBarcode';
import { barRects, encodeBarcode, guessSymbology } from './bars';
import { encodeCode128 } from './code128';
import { eanCheckDigit } from './ean';

function scan(text: string, symbology: string | null) {
  const { widths, total } = encodeBarcode(text, symbology);
  const line = Array<boolean>(total + 40).fill(false);
  for (const [x, width] of barRects(widths)) line.fill(true, 20 + x, 20 + x + width);
  return readBarcode(line);
}

test.each([
  ['ABC', [104, 33, 34, 35, 1, 106]],
  ['123', [104, 17, 18, 19, 8, 106]],
  ['1234', [105, 12, 34, 82, 106]],
  ['12345', [105, 12, 34, 100, 21, 54, 106]],
  ['A12345', [104, 33, 17, 18, 19, 20, 21, 12, 106]],
  ['AB1234567', [104, 33, 34, 99, 12, 34, 56, 100, 23, 86, 106]],
])('Code 128 encodes the digits of %p in pairs only if the barcode becomes shorter', (text, values) => {
  expect(encodeCode128(text)).toEqual(values);
});

test('a scanner can read each symbol of Code 128 as a character, a pair of digits and a check value', () => {
  const texts = Array.from({ length: 100 }, (_, n) => [
    `a${String.fromCharCode(32 + (n % 95))}z`,
    `10${String(n).padStart(2, '0')}`,
    `X${n}0000007y`,
  ]).flat();
  expect(new Set(texts.flatMap(encodeCode128)).size).toBe(106); // All 107 values except 103, which is Start A.
  for (const text of texts) expect(scan(text, null)).toEqual({ text, format: 'CODE_128' });
});

test('a scanner can read EANs with each digit in each position', () => {
  for (let first = 0; first < 10; first++)
    for (let shift = 0; shift < 10; shift++) {
      const digits = first + Array.from({ length: 11 }, (_, i) => (i + shift) % 10).join('');
      const [long, short] = [digits, digits.slice(0, 7)].map((start) => start + eanCheckDigit(start));
      expect(scan(long, 'EAN13')).toEqual({ text: long, format: 'EAN_13' });
      expect(scan(short, 'EAN8')).toEqual({ text: short, format: 'EAN_8' });
    }
});

test.each([
  ['5901234123457', 'EAN13'],
  ['5901234123456', 'CODE128'],
  ['96385074', 'EAN8'],
  ['036000291452', 'CODE128'],
  ['x'.repeat(48), 'CODE128'],
  ['x'.repeat(49), null],
  ['', null],
  ['café', null],
  ['a\n', null],
])('the symbology of the code %p is %p', (text, symbology) => expect(guessSymbology(text)).toBe(symbology));

test.each([
  ['5901234123456', 'EAN13', 'Invalid EAN-13'],
  ['96385074', 'EAN13', 'Invalid EAN-13'],
  ['5901234123457', 'EAN8', 'Invalid EAN-8'],
  ['a\tb', 'QR', 'Not encodable as Code 128'],
])('%p cannot be encoded as %s', (text, symbology, message) => expect(() => encodeBarcode(text, symbology)).toThrow(message));
