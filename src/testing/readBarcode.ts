import { BarcodeFormat, BitArray, Code128Reader, EAN13Reader } from '@zxing/library';

/** The index of the library does not export this reader. */
const EAN8Reader: typeof EAN13Reader = require('@zxing/library/cjs/core/oned/EAN8Reader').default;

/** `line` is one row of pixels through the barcode, with true for each dark pixel. */
export function readBarcode(line: boolean[]): { text: string; format: string } | undefined {
  const row = new BitArray(line.length);
  for (const [x, dark] of line.entries()) if (dark) row.set(x);
  for (const reader of [new Code128Reader(), new EAN13Reader(), new EAN8Reader()])
    try {
      const result = reader.decodeRow(0, row, new Map());
      return { text: result.getText(), format: BarcodeFormat[result.getBarcodeFormat()] };
    } catch {}
}

export function readSvgBarcode(svg: string) {
  const QUIET = 20;
  const line = Array<boolean>(Number(/viewBox="0 0 (\d+)/.exec(svg)?.[1]) + 2 * QUIET).fill(false);
  for (const [, x, width] of svg.matchAll(/<rect x="(\d+)" y="0" width="(\d+)"/g))
    line.fill(true, QUIET + Number(x), QUIET + Number(x) + Number(width));
  return readBarcode(line);
}
