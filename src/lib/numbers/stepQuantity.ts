import { clamp } from './number';

type QuantityRange = { min: number; max: number };

/** Returns the quantity after a tap on minus or plus. In an empty field, both return the lowest quantity. */
export function stepQuantity(value: string, step: 1 | -1, { min, max }: QuantityRange): string {
  const empty = step === 1 ? min - 1 : min;
  const next = (value === '' ? empty : Number(value)) + step;
  return String(clamp(next, min, max));
}

/** Reads a typed quantity. It may be below the minimum, because the user may not have finished typing. */
export function typedQuantity(text: string, max: number): string {
  const digits = text.replace(/\D/g, '');
  return digits && String(Math.min(max, Number(digits)));
}
