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
