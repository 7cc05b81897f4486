import { code128Widths, encodeCode128B, isPrintableAscii } from '@/lib/barcode/code128';
import { eanCheckDigit, eanWidths, isValidEan } from '@/lib/barcode/ean';
import { drawingSymbology, type LabelBarcode } from '@/lib/labels/records';

/** Encodes barcodes as texts, in which "1" is a black bar and "0" a gap. Returns null for a value that cannot be encoded. */

const textOf = (value: unknown) => String(value ?? '');
const modulesOf = (widths: number[]) => widths.map((width, i) => (i % 2 ? '0' : '1').repeat(width)).join('');

export const gs1CheckDigit = (digits: string | number): number => eanCheckDigit(String(digits));
export const isValidGs1 = (value: unknown, length: 13 | 8): boolean =>
  textOf(value).length === length && isValidEan(textOf(value));

export const encodeEan13 = (value: unknown) => (isValidGs1(value, 13) ? modulesOf(eanWidths(textOf(value))) : null);
export const encodeEan8 = (value: unknown) => (isValidGs1(value, 8) ? modulesOf(eanWidths(textOf(value))) : null);
export const encodeCode128 = (value: unknown) =>
  isPrintableAscii(textOf(value)) ? modulesOf(code128Widths(encodeCode128B(textOf(value)))) : null;

/** Encodes an invalid EAN as Code 128, so that the label still has a barcode. */
export function encodeBarcode(barcode?: LabelBarcode | null): string | null {
  const symbology = drawingSymbology(barcode).toUpperCase();
  const value = barcode?.value;
  const ean = symbology === 'EAN13' ? encodeEan13(value) : symbology === 'EAN8' ? encodeEan8(value) : null;
  return ean ?? encodeCode128(value);
}

/** Draws the barcode with a margin on each side. If `widthMm` is 0, the barcode is as wide as its parent. */
export function modulesToSvg(modules?: string | null, { heightMm = 14, quietModules = 10, widthMm = 0 } = {}): string {
  if (!modules) return '';
  const bars = [...modules.matchAll(/1+/g)].map(({ 0: bar, index }) => [index + quietModules, bar.length]);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${modules.length + 2 * quietModules} 1" preserveAspectRatio="none" ` +
    `width="${widthMm ? `${widthMm}mm` : '100%'}" height="${heightMm}mm" shape-rendering="crispEdges" fill="#000">` +
    `${bars.map(([x, width]) => `<rect x="${x}" y="0" width="${width}" height="1"/>`).join('')}</svg>`
  );
}
