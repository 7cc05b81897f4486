import { codeAmong } from '@/lib/net/responseBody';
import { PASS_KINDS, type PassKind } from '@/lib/sale/passes';
import { isSwitchedOn } from '@/lib/shop/shopModules';

/**
 * This file checks the fields of a pass plan, and converts them between a form and a product record. In the record, their names
 * begin with `pass_`.
 */

export const PERIOD_UNITS = ['DAY', 'WEEK', 'MONTH', 'YEAR'] as const;

/**
 * The values of an empty form. Typed numbers are texts, so that a field can be empty. A field keeps its text even if the user
 * chooses a kind of pass that does not use the field.
 */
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

type Product = Partial<Record<`pass_${string}`, unknown>> | null | undefined;

export const usesPeriod = (kind: PassKind | null) => kind === 'TIME' || kind === 'HYBRID';
export const usesCredits = (kind: PassKind | null) => kind === 'CREDITS' || kind === 'HYBRID';
export const renewable = usesPeriod;
export const freezeOffered = (form: PassTermsForm) => Number(form.freeze_max_days) > 0;

export const passKindOf = (product: Product): PassKind | null => codeAmong(PASS_KINDS, product?.pass_kind) ?? null;

export function passTermsFromProduct(product: Product): PassTermsForm {
  const kind = passKindOf(product);
  if (!kind) return { ...EMPTY_PASS_TERMS };
  const stored = (key: PassTermKey) => product?.[`pass_${key}`];
  const whole = (key: PassNumberKey) => String(Math.trunc(Number(stored(key))) || EMPTY_PASS_TERMS[key]);
  const linked = (key: PassTermKey) => (Number(stored(key)) > 0 ? Number(stored(key)) : null);
  return {
    kind,
    period_unit: codeAmong(PERIOD_UNITS, stored('period_unit')) ?? 'MONTH',
    period_count: whole('period_count'),
    credits: whole('credits'),
    valid_days: whole('valid_days'),
    cap_per_day: whole('cap_per_day'),
    cap_per_week: whole('cap_per_week'),
    max_holders: whole('max_holders'),
    start_mode: codeAmong(['CHOOSE'], stored('start_mode')) ?? 'PURCHASE',
    freeze_min_days: whole('freeze_min_days'),
    freeze_max_days: whole('freeze_max_days'),
    freeze_fee_product_id: linked('freeze_fee_product_id'),
    customer_freeze: isSwitchedOn(stored('customer_freeze')),
    joining_fee_product_id: linked('joining_fee_product_id'),
    grace_days: whole('grace_days'),
    auto_renew_allowed: isSwitchedOn(stored('auto_renew_allowed')),
    renew_notice_days: whole('renew_notice_days'),
    price_locked: isSwitchedOn(stored('price_locked')),
  };
}

const numberOf = (text: string) => (text.trim() === '' ? null : Number(text));

export function validatePassTerms(form: PassTermsForm, { productId }: { productId?: number | null } = {}): PassTermErrors {
  const { kind } = form;
  const errors: PassTermErrors = {};
  if (!kind) return errors;

  /** Returns a valid number in a field. Otherwise, returns undefined, and stores an error unless an optional field is empty. */
  function check(key: PassNumberKey, min: number, max: number, { required = false } = {}): number | undefined {
    const value = numberOf(form[key]);
    if (value !== null && Number.isInteger(value) && value >= min && value <= max) return value;
    if (value !== null) errors[key] = { code: 'range', min, max };
    else if (required) errors[key] = { code: 'required' };
  }

  if (usesPeriod(kind)) check('period_count', 1, 120, { required: true });
  if (usesCredits(kind)) check('credits', 1, 100_000, { required: true });
  if (kind === 'CREDITS') check('valid_days', 1, 3650);
  const [aDay, aWeek] = [check('cap_per_day', 1, 100), check('cap_per_week', 1, 700)];
  if (aDay && aWeek && aDay > aWeek) errors.cap_per_day = { code: 'capOrder' };
  check('max_holders', 1, 20);
  const longest = check('freeze_max_days', 0, 365);
  if (longest && (check('freeze_min_days', 1, 365) ?? 0) > longest) errors.freeze_min_days = { code: 'freezeOrder' };
  check('grace_days', 0, 60);
  if (renewable(kind)) check('renew_notice_days', 1, 60);
  for (const key of ['freeze_fee_product_id', 'joining_fee_product_id'] as const)
    if (productId && form[key] === Number(productId)) errors[key] = { code: 'feeSelf' };
  return errors;
}

/**
 * Returns the pass fields to save with the product. Call this only if the form has no errors. Returns no fields if the product
 * is no pass plan, neither in the form nor in the stored record.
 */
export function passTermsPayload(form: PassTermsForm, { wasPass = false } = {}): Record<string, unknown> {
  const { kind } = form;
  if (!kind) return wasPass ? { pass_kind: null } : {};
  const [timed, renews, freezes] = [usesPeriod(kind), renewable(kind), freezeOffered(form)];
  const sent = (key: PassNumberKey, applies = true) => (applies ? numberOf(form[key]) : null);
  return {
    pass_kind: kind,
    pass_period_unit: timed ? form.period_unit : null,
    pass_period_count: sent('period_count', timed),
    pass_credits: sent('credits', usesCredits(kind)),
    pass_valid_days: sent('valid_days', kind === 'CREDITS'),
    pass_cap_per_day: sent('cap_per_day'),
    pass_cap_per_week: sent('cap_per_week'),
    pass_max_holders: sent('max_holders') ?? 1,
    pass_start_mode: form.start_mode,
    pass_freeze_max_days: sent('freeze_max_days', freezes),
    pass_freeze_min_days: sent('freeze_min_days', freezes),
    pass_freeze_fee_product_id: freezes ? form.freeze_fee_product_id : null,
    pass_customer_freeze: Number(freezes && form.customer_freeze),
    pass_joining_fee_product_id: form.joining_fee_product_id,
    pass_grace_days: sent('grace_days') ?? 0,
    pass_auto_renew_allowed: Number(renews && form.auto_renew_allowed),
    pass_renew_notice_days: sent('renew_notice_days', renews),
    pass_price_locked: Number(renews && form.price_locked),
  };
}

export function formKeyOfApiField(field: unknown): PassTermKey | null {
  const key = String(field).replace(/^pass_/, '');
  return Object.hasOwn(EMPTY_PASS_TERMS, key) ? (key as PassTermKey) : null;
}
