/*
 * Turns passes, plans, refusals and receipt lines into text for the cashier or the customer. Most
 * functions take a translator and a date formatter whose defaults return the text as it is.
 * Templates are translated first and filled afterwards, so a translation must keep placeholders
 * such as `{pass}` and `{n}`. Fact builders put `false` or an empty value where a fact does not
 * apply and filter it out at the end. Refusals are matched by code, with the renewal texts tried
 * before the general ones.
 */
import type { PillTone } from '@/kit/tones';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { refusalBody, refusalCode, refusalMessage, textOfCode } from '@/pos/data/refusal';
import { asItIs, type Translate } from '@/pos/phrases/translate';
import { type CustomerPass, isLivePass, normalizeHolderLabel, type PassLine, passOf, upper } from './passRules';

/** Formats a day such as "2025-03-01" for display. */
export type FormatDay = (day: string) => string;

export const DEFAULT_PASS_WORD = 'Membership';

export function describePlan(product: unknown, t: Translate = asItIs): string[] {
  const terms = passOf(product);
  // A product that is not sold as a pass has no facts, so callers need no check of their own.
  if (!terms) return [];
  // Gives false for null, 0 or an unreadable count. Otherwise it picks singular or plural before
  // translating: 1 and "month" give "1 month", 3 give "3 months". Both forms therefore need a
  // translation.
  const countText = (count: unknown, word: string) =>
    Number(count) > 0 && `${Number(count)} ${t(Number(count) === 1 ? word : `${word}s`)}`;
  // The count must exceed `above`. The holder limit passes 1, so a plan for a single holder does
  // not mention it.
  const limitText = (count: unknown, template: string, above = 0) =>
    Number(count) > above && formatTemplate(t(template), { n: Number(count) });
  const unit = upper(terms.period?.unit);
  // A plan of 1 MONTH with 10 credits and a daily cap of 1 gives "1 month", "10 credits" and "max
  // 1 per day". An unknown unit drops the period.
  return [
    ['DAY', 'WEEK', 'MONTH', 'YEAR'].includes(unit) && countText(terms.period?.count, unit.toLowerCase()),
    countText(terms.credits, 'credit'),
    limitText(terms.valid_days, 'valid {n} days'),
    limitText(terms.cap_per_day, 'max {n} per day'),
    limitText(terms.cap_per_week, 'max {n} per week'),
    limitText(terms.max_holders, 'up to {n} holders', 1),
  ].filter((fact) => fact !== false);
}

type LabelsByStatus = Partial<Record<string, { label: string; tone: PillTone }>>;

const PASS_STATUSES: LabelsByStatus = {
  ACTIVE: { label: 'Active', tone: 'success' },
  PENDING: { label: 'Not started', tone: 'info' },
  FROZEN: { label: 'Frozen', tone: 'info' },
  PAST_DUE: { label: 'Past due', tone: 'warning' },
  EXPIRED: { label: 'Expired', tone: 'neutral' },
  CANCELED: { label: 'Canceled', tone: 'danger' },
};

export const passStatusTone = (status?: string | null): PillTone => PASS_STATUSES[upper(status)]?.tone ?? 'neutral';
/**
 * A status without an entry is shown as it came, and an empty one as "-", so a new back-end status
 * still appears.
 */
export const passStatusLabel = (status?: string | null): string => PASS_STATUSES[upper(status)]?.label ?? (status || '-');

export function passFacts(pass?: CustomerPass | null, t: Translate = asItIs, formatDate: FormatDay = asItIs): string {
  if (!pass) return '';
  // Cuts a timestamp down to its first ten characters, because the formatter expects a bare day.
  const onDay = (template: string, day: string) => formatTemplate(t(template), { date: formatDate(day.slice(0, 10)) });
  const isLive = isLivePass(pass);
  // `Number(null)` would be 0 and read as "0 days left", so a missing count becomes NaN and is
  // skipped, while a real 0 is still shown.
  const days = Number(pass.days_left ?? Number.NaN);
  // "No end date" needs a live pass that lacks both dates. Credits are hidden for TIME passes. A
  // live pass might read "Valid through 2025-03-31 · 5 days left · 3/10 credits".
  return [
    upper(pass.status) === 'PENDING' && pass.starts_at && onDay('Starts {date}', pass.starts_at),
    pass.valid_through ? onDay('Valid through {date}', pass.valid_through) : isLive && !pass.ends_at && t('No end date'),
    isLive && Number.isFinite(days) && formatTemplate(t(days === 1 ? '{n} day left' : '{n} days left'), { n: days }),
    pass.credits_left != null &&
      upper(pass.kind) !== 'TIME' &&
      formatTemplate(t('{left}/{total} credits'), { left: pass.credits_left, total: pass.credits_total ?? 0 }),
  ]
    .filter(Boolean)
    .join(' · ');
}

const PASS_USES: LabelsByStatus = {
  USED: { label: 'Credit used', tone: 'info' },
  RESTORED: { label: 'Credit returned', tone: 'success' },
  FORFEITED: { label: 'Credit forfeited', tone: 'warning' },
};

/**
 * An unknown or missing status gives an empty text, unlike `passStatusLabel`, which falls back to
 * the status itself.
 */
export const passUseLabel = (status?: string | null): string => PASS_USES[upper(status)]?.label ?? '';
export const passUseTone = (status?: string | null): PillTone => PASS_USES[upper(status)]?.tone ?? 'neutral';

type ReceiptWords = { passWord?: string; holderWord?: string; formatDate?: FormatDay };

/** Returns what a receipt prints below a line that sells a pass or was paid with a pass. */
export function receiptPassLines(
  line: PassLine & { customer_pass_id?: unknown },
  t: Translate = asItIs,
  { passWord = DEFAULT_PASS_WORD, holderWord = 'Holder', formatDate = asItIs }: ReceiptWords = {},
): string[] {
  const { pass_kind: soldPassKind, pass_start_date: start } = line;
  const holder = normalizeHolderLabel(line.pass_holder_label);
  // Start date and holder are printed only on a line that sells a pass; a line paid with a pass
  // gets just the first text. Each text is indented by two spaces, and those that do not apply are
  // dropped.
  return [
    line.customer_pass_id && formatTemplate(t('Paid with {pass}'), { pass: passWord }),
    soldPassKind && start && formatTemplate(t('Starts {date}'), { date: formatDate(start.slice(0, 10)) }),
    soldPassKind && holder && `${holderWord}: ${holder}`,
  ].flatMap((text) => (text ? `  ${text}` : []));
}

/**
 * Texts by refusal code. A code without the "PASS_" prefix also has to be accepted by
 * `isPassRefusal`, or `passErrorMessage` never reaches its text.
 */
export const ERROR_MESSAGES = {
  MODULE_OFF: 'The {pass} feature is switched off for this shop. The owner can switch it on in the dashboard.',
  PASS_NOT_FOUND: 'This {pass} or customer was not found in this shop.',
  PASS_INVALID_TERMS: 'This product is not a {pass} plan any more. Refresh the products.',
  PASS_SELLER_NOT_SUPPORTED: "A seller's product cannot be sold as a {pass}.",
  PASS_QTY_ONE: 'A {pass} is sold one at a time. For a second one, choose another holder or start date.',
  PASS_LOGIN_REQUIRED: 'A {pass} needs a customer. Pick a customer first.',
  PASS_CUSTOMER_REQUIRED: 'A {pass} needs a customer. Pick a customer first.',
  PASS_START_INVALID: 'Choose a start date from today up to 60 days ahead.',
  PASS_HOLDER_INVALID: 'The holder is not valid. Type a name or leave it empty.',
  PASS_VARIANT_UNSUPPORTED: 'A {pass} cannot have a variant.',
  JOINING_FEE_REQUIRED: "This customer's first {pass} of this plan also needs the joining fee.",
  PASS_BAD_STATE: 'This {pass} cannot do that in its current status.',
  PASS_NOT_USABLE: 'This {pass} cannot be used today.',
  PASS_NO_CREDITS: 'This {pass} has no credits left.',
  PASS_CAP_REACHED: 'This {pass} reached its usage limit for now.',
  PASS_NOT_COVERED: 'This {pass} does not cover this item.',
  PASS_HOLDER_MISMATCH: 'This {pass} belongs to another holder.',
  PASS_NOT_BOOKING_LINE: 'A {pass} can only pay for a booked session.',
  PASS_REDEEM_QTY_ONE: 'A {pass} pays for one seat at a time.',
  PASS_COUPON_NOT_APPLICABLE: 'A coupon cannot be used when a {pass} pays the whole order. Remove the coupon.',
  PASS_METHOD_RESERVED: 'This payment method is only for orders a {pass} pays in full.',
};

/**
 * Tried before `ERROR_MESSAGES`, so a code in both tables, such as PASS_BAD_STATE, gets the
 * wording about renewal.
 */
export const RENEWAL_MESSAGES = {
  RENEWAL_KIND_UNSUPPORTED: 'Only a {pass} with an end date can be renewed.',
  PASS_BAD_STATE: 'This {pass} cannot be renewed in its current status.',
  PLAN_UNAVAILABLE: 'This plan is no longer sold.',
  RENEWAL_CLOSED: 'This renewal invoice is closed.',
  PASS_NOT_FOUND: 'This {pass} was not found in this shop.',
};

export function isPassRefusal(refusal: unknown): boolean {
  const code = refusalCode(refusal);
  // Other modules can be switched off too, so the refusal counts only if it names "passes" or
  // names no module.
  if (code === 'MODULE_OFF') return (refusalBody(refusal).module ?? 'passes') === 'passes';
  return code.startsWith('PASS_') || code === 'JOINING_FEE_REQUIRED';
}

/** Returns the message for a refusal because of a pass. For any other refusal, returns an empty text. */
export function passErrorMessage(refusal: unknown, t: Translate = asItIs, passWord = DEFAULT_PASS_WORD): string {
  if (!isPassRefusal(refusal)) return '';
  const template = textOfCode(ERROR_MESSAGES, refusalCode(refusal));
  // A pass code without an entry in the table falls back to the refusal's own message.
  return template ? formatTemplate(t(template), { pass: passWord }) : refusalMessage(refusal);
}

export function renewalErrorMessage(refusal: unknown, t: Translate = asItIs, passWord = DEFAULT_PASS_WORD): string {
  const template = textOfCode(RENEWAL_MESSAGES, refusalCode(refusal));
  // Codes outside the renewal table go on to the general texts. The result is still empty if the
  // refusal has nothing to do with passes, and `RenewPassSheet` then uses the general API message.
  return template ? formatTemplate(t(template), { pass: passWord }) : passErrorMessage(refusal, t, passWord);
}

export function joiningFeeProductId(refusal: unknown): number | null {
  // A missing id becomes NaN and a null becomes 0; the checks below turn both into null. The text
  // "42" gives 42, but only for a JOINING_FEE_REQUIRED refusal.
  const id = Number(refusalBody(refusal).joining_fee_product_id);
  return refusalCode(refusal) === 'JOINING_FEE_REQUIRED' && Number.isFinite(id) && id > 0 ? id : null;
}
