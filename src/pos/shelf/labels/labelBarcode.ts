import { code128Widths, encodeCode128B, isPrintableAscii } from '@/lib/barcode/code128';
import { eanCheckDigit, eanWidths, isValidEan } from '@/lib/barcode/ean';
import { drawingSymbology, type LabelBarcode } from '@/lib/labels/records';

/** The till's barcodes, as rows of modules: "1" is printed, "0" is not. Null where there is nothing to draw. */

const textOf = (value: unknown) => String(value ?? '');
const modulesOf = (widths: number[]) => widths.map((width, i) => (i % 2 ? '0' : '1').repeat(width)).join('');

export const gs1CheckDigit = (digits: string | number): number => eanCheckDigit(String(digits));
export const isValidGs1 = (value: unknown, length: 13 | 8): boolean =>
  textOf(value).length === length && isValidEan(textOf(value));

export const encodeEan13 = (value: unknown) => (isValidGs1(value, 13) ? modulesOf(eanWidths(textOf(value))) : null);
export const encodeEan8 = (value: unknown) => (isValidGs1(value, 8) ? modulesOf(eanWidths(textOf(value))) : null);
export const encodeCode128 = (value: unknown) =>
  isPrintableAscii(textOf(value)) ? modulesOf(code128Widths(encodeCode128B(textOf(value)))) : null;

/** A label never fails for its barcode: an EAN that is none is drawn as Code 128. */
export function encodeBarcode(barcode?: LabelBarcode | null): string | null {
  const symbology = drawingSymbology(barcode).toUpperCase();
  const value = barcode?.value;
  const ean = symbology === 'EAN13' ? encodeEan13(value) : symbology === 'EAN8' ? encodeEan8(value) : null;
  return ean ?? encodeCode128(value);
}

/** The bars with a quiet zone on each side, stretched over the given width or else all there is. */
export function modulesToSvg(modules?: string | null, { heightMm = 14, quietModules = 10, widthMm = 0 } = {}): string {
  if (!modules) return '';
  const bars = [...modules.matchAll(/1+/g)].map(({ 0: bar, index }) => [index + quietModules, bar.length]);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${modules.length + 2 * quietModules} 1" preserveAspectRatio="none" ` +
    `width="${widthMm ? `${widthMm}mm` : '100%'}" height="${heightMm}mm" shape-rendering="crispEdges" fill="#000">` +
    `${bars.map(([x, width]) => `<rect x="${x}" y="0" width="${width}" height="1"/>`).join('')}</svg>`
  );
}
