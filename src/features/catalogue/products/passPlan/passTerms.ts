import { codeAmong } from '@/lib/net/responseBody';
import { PASS_KINDS, type PassKind } from '@/lib/sale/passes';
import { isSwitchedOn } from '@/lib/shop/shopModules';

export const PERIOD_UNITS = ['DAY', 'WEEK', 'MONTH', 'YEAR'] as const;

/** Typed numbers are texts, so that a field can be empty. */
export const EMPTY_PASS_TERMS = {
  kind: null as PassKind | null,
  period_unit: 'MONTH' as (typeof PERIOD_UNITS)[number],
  period_count: '1',
  credits: '',
  valid_days: '',
  cap_per_day: '',
  cap_per_week: '',
  max_holders: '1',
  start_mode: 'PURCHASE' as 'PURCHASE' | 'CHOOSE',
  freeze_min_days: '',
  freeze_max_days: '',
  freeze_fee_product_id: null as number | null,
  customer_freeze: false,
  joining_fee_product_id: null as number | null,
  grace_days: '0',
  auto_renew_allowed: false,
  renew_notice_days: '',
  price_locked: false,
};

export type PassTermsForm = typeof EMPTY_PASS_TERMS;
export type PassTermKey = keyof PassTermsForm;
type PassNumberKey = { [Key in PassTermKey]: string extends PassTermsForm[Key] ? Key : never }[PassTermKey];
export type PassTermError = { code: 'required' | 'range' | 'capOrder' | 'freezeOrder' | 'feeSelf'; min?: number; max?: number };
export type PassTermErrors = Partial<Record<PassTermKey, PassTermError>>;
export type PassApiErrors = Partial<Record<PassTermKey, string>>;

type PassFields = Partial<Record<`pass_${string}`, unknown>> | null | undefined;

export const usesPeriod = (kind: PassKind | null) => kind === 'TIME' || kind === 'HYBRID';
export const usesCredits = (kind: PassKind | null) => kind === 'CREDITS' || kind === 'HYBRID';
export const renewable = usesPeriod;
export const freezeOffered = (form: PassTermsForm) => Number(form.freeze_max_days) > 0;

export const passKindOf = (product: PassFields): PassKind | null => codeAmong(PASS_KINDS, product?.pass_kind) ?? null;

export function passTermsFromProduct(product: PassFields): PassTermsForm {
  const kind = passKindOf(product);
  if (!kind) return { ...EMPTY_PASS_TERMS };
  const storedValue = (key: PassTermKey) => product?.[`pass_${key}`];
  const numberText = (key: PassNumberKey) => String(Math.trunc(Number(storedValue(key))) || EMPTY_PASS_TERMS[key]);
  const linkedProductId = (key: PassTermKey) => (Number(storedValue(key)) > 0 ? Number(storedValue(key)) : null);
  return {
    kind,
    period_unit: codeAmong(PERIOD_UNITS, storedValue('period_unit')) ?? 'MONTH',
    period_count: numberText('period_count'),
    credits: numberText('credits'),
    valid_days: numberText('valid_days'),
    cap_per_day: numberText('cap_per_day'),
    cap_per_week: numberText('cap_per_week'),
    max_holders: numberText('max_holders'),
    start_mode: codeAmong(['CHOOSE'], storedValue('start_mode')) ?? 'PURCHASE',
    freeze_min_days: numberText('freeze_min_days'),
    freeze_max_days: numberText('freeze_max_days'),
    freeze_fee_product_id: linkedProductId('freeze_fee_product_id'),
    customer_freeze: isSwitchedOn(storedValue('customer_freeze')),
    joining_fee_product_id: linkedProductId('joining_fee_product_id'),
    grace_days: numberText('grace_days'),
    auto_renew_allowed: isSwitchedOn(storedValue('auto_renew_allowed')),
    renew_notice_days: numberText('renew_notice_days'),
    price_locked: isSwitchedOn(storedValue('price_locked')),
  };
}

const numberOf = (text: string) => (text.trim() === '' ? null : Number(text));

export function validatePassTerms(form: PassTermsForm, { productId }: { productId?: number | null } = {}): PassTermErrors {
  const { kind } = form;
  const errors: PassTermErrors = {};
  if (!kind) return errors;

  /** Returns the field's number if it is valid. Otherwise, stores an error, unless the field is empty and not required. */
  function checkNumber(key: PassNumberKey, min: number, max: number, { required = false } = {}): number | undefined {
    const value = numberOf(form[key]);
    if (value !== null && Number.isInteger(value) && value >= min && value <= max) return value;
    if (value !== null) errors[key] = { code: 'range', min, max };
    else if (required) errors[key] = { code: 'required' };
  }

  if (usesPeriod(kind)) checkNumber('period_count', 1, 120, { required: true });
  if (usesCredits(kind)) checkNumber('credits', 1, 100_000, { required: true });
  if (kind === 'CREDITS') checkNumber('valid_days', 1, 3650);
  const [perDay, perWeek] = [checkNumber('cap_per_day', 1, 100), checkNumber('cap_per_week', 1, 700)];
  if (perDay && perWeek && perDay > perWeek) errors.cap_per_day = { code: 'capOrder' };
  checkNumber('max_holders', 1, 20);
  const maxFreezeDays = checkNumber('freeze_max_days', 0, 365);
  if (maxFreezeDays && (checkNumber('freeze_min_days', 1, 365) ?? 0) > maxFreezeDays)
    errors.freeze_min_days = { code: 'freezeOrder' };
  checkNumber('grace_days', 0, 60);
  if (renewable(kind)) checkNumber('renew_notice_days', 1, 60);
  for (const key of ['freeze_fee_product_id', 'joining_fee_product_id'] as const)
    if (productId && form[key] === Number(productId)) errors[key] = { code: 'feeSelf' };
  return errors;
}

/** Call this only if the form has no errors. */
export function passTermsPayload(form: PassTermsForm, { wasPass = false } = {}): Record<string, unknown> {
  const { kind } = form;
  if (!kind) return wasPass ? { pass_kind: null } : {};
  const [hasPeriod, canRenew, canFreeze] = [usesPeriod(kind), renewable(kind), freezeOffered(form)];
  // The form may still hold numbers that do not apply to this pass.
  const numberToSend = (key: PassNumberKey, applies = true) => (applies ? numberOf(form[key]) : null);
  return {
    pass_kind: kind,
    pass_period_unit: hasPeriod ? form.period_unit : null,
    pass_period_count: numberToSend('period_count', hasPeriod),
    pass_credits: numberToSend('credits', usesCredits(kind)),
    pass_valid_days: numberToSend('valid_days', kind === 'CREDITS'),
    pass_cap_per_day: numberToSend('cap_per_day'),
    pass_cap_per_week: numberToSend('cap_per_week'),
    pass_max_holders: numberToSend('max_holders') ?? 1,
    pass_start_mode: form.start_mode,
    pass_freeze_max_days: numberToSend('freeze_max_days', canFreeze),
    pass_freeze_min_days: numberToSend('freeze_min_days', canFreeze),
    pass_freeze_fee_product_id: canFreeze ? form.freeze_fee_product_id : null,
    pass_customer_freeze: Number(canFreeze && form.customer_freeze),
    pass_joining_fee_product_id: form.joining_fee_product_id,
    pass_grace_days: numberToSend('grace_days') ?? 0,
    pass_auto_renew_allowed: Number(canRenew && form.auto_renew_allowed),
    pass_renew_notice_days: numberToSend('renew_notice_days', canRenew),
    pass_price_locked: Number(canRenew && form.price_locked),
  };
}

export function formKeyOfApiField(field: unknown): PassTermKey | null {
  const key = String(field).replace(/^pass_/, '');
  return Object.hasOwn(EMPTY_PASS_TERMS, key) ? (key as PassTermKey) : null;
}
