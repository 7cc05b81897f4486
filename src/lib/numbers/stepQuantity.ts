import { clamp } from './number';

type QuantityRange = { min: number; max: number };

/** The quantity after a press on minus or plus. Plus on an empty field gives the lowest one. */
export function stepQuantity(value: string, step: 1 | -1, { min, max }: QuantityRange): string {
  const empty = step === 1 ? min - 1 : min;
  const next = (value === '' ? empty : Number(value)) + step;
  return String(clamp(next, min, max));
}

/** What someone typed, as a whole number. It may lie below the lowest: they may not have finished typing. */
export function typedQuantity(text: string, max: number): string {
  const digits = text.replace(/\D/g, '');
  return digits && String(Math.min(max, Number(digits)));
}
