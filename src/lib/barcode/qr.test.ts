import { qrDrawing, qrSvg } from './qr';

test('the quiet zone is a part of the size', () => {
  // The smallest code has 21 squares a side: 4 points each in the 84 that are left.
  expect(qrDrawing('MEJA-4', 100, 8)?.viewBox).toBe('-2 -2 25 25');
});

test('letters beyond Latin keep their own code', () => {
  // Both end in the same byte.
  expect(qrDrawing('Ł', 100)?.path).not.toBe(qrDrawing('A', 100)?.path);
});

test.each(['', 'x'.repeat(3000)])('what no code can hold draws nothing', (text) => expect(qrSvg(text, 100)).toBe(''));
