import { clamp } from '../numbers/number';

/** The bytes that a thermal printer understands (ESC/POS). */

const [LF, CR, ESC, GS] = [10, 13, 27, 29];
const QUESTION_MARK = 63;

export const ALIGN = { LEFT: 0, CENTER: 1, RIGHT: 2 } as const;
export const BARCODE_TYPE = { EAN13: 67, EAN8: 68, CODE128: 73 } as const;

const isPrintable = (unit: number) => unit === LF || unit === CR || (unit >= 32 && unit <= 126);

/** Printers know ASCII only: accents are dropped, all else is "?". So no guest's note can hold a command. */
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

/** Double width and height, or back to the plain size. */
export const sizeCommand = (double: boolean): number[] => [GS, 33, double ? 0x11 : 0];

export const feedAndCutCommand = (feeds = 3): number[] => [...Array<number>(feeds).fill(LF), GS, 86, 0];

/** Bars 2 dots a module and 60 high, with their value below them. Throws where the command cannot carry the content. */
export function barcodeCommand(type: number, content: string): number[] {
  if (!/^[ -~]{1,255}$/.test(content)) throw new RangeError('No content for a barcode');
  return [GS, 119, 2, GS, 104, 60, GS, 102, 0, GS, 72, 2, GS, 107, type, content.length, ...encodeText(content)];
}

/** Code 128 in its code set B. A "{" of the value would switch the set, so it is doubled. */
export const code128Content = (value: string): string => `{B${value.replaceAll('{', '{{')}`;

/** The form in which bytes cross into the native module. */
export const bytesToBase64 = (bytes: ArrayLike<number> = []): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte & 255)).join(''));
