import { clamp } from './number';

type QuantityRange = { min: number; max: number };

/** Returns the quantity after a tap on minus or plus. If the field is empty, returns the lowest quantity. */
export function stepQuantity(value: string, step: 1 | -1, { min, max }: QuantityRange): string {
  const startIfEmpty = step === 1 ? min - 1 : min;
  const next = (value === '' ? startIfEmpty : Number(value)) + step;
  return String(clamp(next, min, max));
}

/** Returns the typed digits as a quantity of at most `max`. There is no minimum, because the user may still be typing. */
export function typedQuantity(text: string, max: number): string {
  const digits = text.replace(/\D/g, '');
  return digits && String(Math.min(max, Number(digits)));
}

const HIGHEST = 10_000_000;

/**
 * Returns whether a text cannot be a quantity of at most `max`, because it is a code such as "8991234567890" or "P-51".
 * A hand scanner types its code into the focused field, even behind a quantity: "201001" is 20 and the code 1001.
 */
export function isCode(text: string, max = HIGHEST): boolean {
  const isFarTooHigh = Number(text.replace(/\D/g, '')) > Math.max(1000, 10 * max);
  return isFarTooHigh || (text !== String(HIGHEST) && /\d{8}|[a-z]\W*\d|\d-\d/i.test(text));
}
