import { toInt } from '@/lib/numbers/number';
import type { RulesForm } from './api';

/** The smallest and largest value of each field. A field whose smallest value is 0 can be left empty. */
const RANGES = {
  duration: [5, 720],
  buffer: [0, 240],
  interval: [5, 240],
  minNotice: [0, 86_400],
  maxAdvance: [1, 730],
} as const;

type ErrorTexts = { required: string; invalid: string; between: (min: number, max: number) => string };

export function validate(form: RulesForm, errorTexts: ErrorTexts): Record<string, string> {
  const errors: Record<string, string> = {};
  function check(field: keyof typeof RANGES | 'depositValue', min: number, max: number, rangeError: string) {
    const value = toInt(form[field], min === 0 ? 0 : null);
    if (value === null || value < min || value > max) errors[field] = form[field].trim() ? rangeError : errorTexts.required;
  }
  if (form.mode === 'DURATION')
    for (const [field, [min, max]] of Object.entries(RANGES))
      check(field as keyof typeof RANGES, min, max, errorTexts.between(min, max));
  if (form.depositType !== 'NONE')
    check('depositValue', 1, form.depositType === 'PERCENT' ? 99 : 1_000_000_000, errorTexts.invalid);
  return errors;
}

/** Returns the deposit that the customer pays when booking, and the rest of the price. */
export function payNow({ depositType, depositValue, price }: RulesForm) {
  const value = toInt(depositValue, 0);
  if (depositType === 'NONE' || price <= 0 || value <= 0) return null;
  const now = depositType === 'PERCENT' ? Math.floor((price * value) / 100) : value;
  return now < price ? { now, rest: price - now } : null;
}
