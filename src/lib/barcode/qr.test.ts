import { qrDrawing, qrSvg } from './qr';

test('the size of a QR code includes its quiet zone', () => {
  // This code is 21 squares wide. Without the quiet zone of 8 points on each side, 84 points remain: 4 for each square.
  expect(qrDrawing('MEJA-4', 100, 8)?.viewBox).toBe('-2 -2 25 25');
});

test('a QR code contains letters outside Latin-1 correctly', () => {
  // Both character codes end in the same byte: U+0141 and U+0041.
  expect(qrDrawing('Ł', 100)?.path).not.toBe(qrDrawing('A', 100)?.path);
});

test.each(['', 'x'.repeat(3000)])('a text that is empty or too long for a QR code draws nothing', (text) =>
  expect(qrSvg(text, 100)).toBe(''),
);
