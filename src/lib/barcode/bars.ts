import { sumOf } from '../numbers/number';
import { code128Widths, encodeCode128, isCode128Text } from './code128';
import { eanWidths, isValidEan } from './ean';

type Symbology = 'EAN13' | 'EAN8' | 'CODE128';

/** `widths` alternates bars and spaces, and starts with a bar. The narrowest bar has the width 1. */
export type BarcodeEncoding = { widths: number[]; total: number; text: string };

export function guessSymbology(text: string): Symbology | null {
  if (isValidEan(text)) return text.length === 13 ? 'EAN13' : 'EAN8';
  return isCode128Text(text) ? 'CODE128' : null;
}

/** Throws if the symbology cannot encode the text. Every symbology except EAN13 and EAN8 is treated as Code 128. */
export function encodeBarcode(text: string, symbology?: string | null): BarcodeEncoding {
  const isEan = symbology === 'EAN13' || symbology === 'EAN8';
  if (isEan && guessSymbology(text) !== symbology) throw new Error(`Invalid EAN-${symbology.slice(3)}`);
  const widths = isEan ? eanWidths(text) : code128Widths(encodeCode128(text));
  return { widths, total: sumOf(widths, Number), text };
}

export function barRects(widths: number[]): [x: number, width: number][] {
  let end = 0;
  return widths.flatMap((width, i): [number, number][] => {
    end += width;
    return i % 2 === 0 && width > 0 ? [[end - width, width]] : [];
  });
}

export function barsOf(text: string, symbology?: string | null) {
  try {
    const { widths, total } = encodeBarcode(text, symbology);
    return { rects: barRects(widths), total };
  } catch {
    return null;
  }
}
