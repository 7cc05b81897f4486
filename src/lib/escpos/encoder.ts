import { clamp } from '../numbers/number';

/** Builds the ESC/POS commands of thermal printers. */

const [LF, CR, ESC, GS] = [10, 13, 27, 29];
const QUESTION_MARK = 63;

export const ALIGN = { LEFT: 0, CENTER: 1, RIGHT: 2 } as const;
export const BARCODE_TYPE = { EAN13: 67, EAN8: 68, CODE128: 73 } as const;

/** Excludes control characters except line breaks, because a guest's note could contain printer commands. */
const isPrintable = (unit: number) => unit === LF || unit === CR || (unit >= 32 && unit <= 126);

/** Replaces signs that are not ASCII, because a printer may print them wrongly: "é" becomes "e", and "€" becomes "?". */
export function encodeText(text: unknown = ''): number[] {
  const plain = String(text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');
  return Array.from({ length: plain.length }, (_, i) => plain.charCodeAt(i)).map((unit) =>
    isPrintable(unit) ? unit : QUESTION_MARK,
  );
}

export const initCommand = (): number[] => [ESC, 64];

export const alignCommand = (alignment: unknown = ALIGN.LEFT): number[] => [
  ESC,
  97,
  clamp(Math.trunc(Number(alignment)) || 0, ALIGN.LEFT, ALIGN.RIGHT),
];

/** Returns the command that doubles the width and height of the text, or resets them. */
export const sizeCommand = (double: boolean): number[] => [GS, 33, double ? 0x11 : 0];

export const feedAndCutCommand = (feeds = 3): number[] => [...Array<number>(feeds).fill(LF), GS, 86, 0];

export function barcodeCommand(type: number, content: string): number[] {
  if (!/^[ -~]{1,255}$/.test(content)) throw new RangeError('No content for a barcode');
  const barWidth = [GS, 119, 2];
  const barHeight = [GS, 104, 60];
  const textFont = [GS, 102, 0];
  const textBelowBars = [GS, 72, 2];
  return [...barWidth, ...barHeight, ...textFont, ...textBelowBars, GS, 107, type, content.length, ...encodeText(content)];
}

/** The content of a Code 128 barcode in code set B. Doubles each "{", because a single one could switch the code set. */
export const code128Content = (value: string): string => `{B${value.replaceAll('{', '{{')}`;

/** Encodes bytes as Base64, because the native printer module takes them as a text. */
export const bytesToBase64 = (bytes: ArrayLike<number> = []): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte & 255)).join(''));
