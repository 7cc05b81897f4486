/*
 * Supports paying for booked lines with a customer's passes. The picks, stored by line key, are
 * turned into request rows, pruned when lines disappear, and dropped when the back end refuses
 * one. Other helpers explain an offered pass to the cashier and read from an order what a pass has
 * paid. Rows and refusals are matched to lines by position, so the order of the lines must stay
 * the same between them.
 */
import { isRecord } from '@/lib/net/http';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { addDays, isIsoDay } from '@/lib/time/dates';
import { refusalBody, refusalCode, textOfCode } from '@/pos/data/refusal';
import { asItIs, type Translate } from '@/pos/phrases/translate';
import { upper } from './passRules';
import { DEFAULT_PASS_WORD, type FormatDay, passErrorMessage } from './passTexts';

type Id = number | string;

/** The pass that pays for each line, by the line's key. */
export type PassPicks = Readonly<Record<string, Id | null | undefined>>;

/** One of the customer's passes, and whether it can pay for a line. */
export type PassQuoteLine = {
  customer_pass_id: Id;
  product_name?: string | null;
  usable?: boolean;
  code?: string | null;
  reason?: string | null;
  cap?: string | null;
  credits_left?: number | null;
  credits_after?: number | null;
  /** The day after the last valid day. */
  ends_at?: string | null;
  holder?: { name?: string | null } | null;
};

export type RedeemCartRow = { id: Id | null | undefined; notes: string | null; customer_pass_id?: Id };

/**
 * Makes one row per line in the same order, because the quote and a refusal's `line_index` refer
 * to rows by position.
 */
export const redeemCartRows = (
  lines: readonly { _key: string; _server_id?: Id | null; id?: Id | null }[],
  picks: PassPicks = {},
  notes: Readonly<Record<string, string | null | undefined>> = {},
): RedeemCartRow[] =>
  lines.map(({ _key, _server_id, id }) => {
    const pick = picks[_key];
    // Without a pick, `customer_pass_id` is left out of the row altogether rather than sent as
    // null. A line with `_server_id` 12 and pick 5 gives `{ id: 12, notes: null, customer_pass_id:
    // 5 }`.
    return { id: _server_id ?? id, notes: notes[_key] || null, ...(pick ? { customer_pass_id: pick } : {}) };
  });

/**
 * A key whose pick was cleared to null does not count, so `{ a: null }` gives false.
 */
export const hasPicks = (picks?: PassPicks | null): boolean => Object.values(picks ?? {}).some(Boolean);

/** Removes the passes that were chosen for deleted lines. Returns the same object if there is nothing to remove. */
export function prunePicks<Picks extends PassPicks>(picks: Picks, lines: readonly { _key: string }[]): Picks {
  const all = Object.entries(picks);
  // Cleared picks go too: with only line `a` left, `{ a: 5, b: null, c: 7 }` becomes `{ a: 5 }`.
  const kept = all.filter(([key, pick]) => pick && lines.some((line) => line._key === key));
  return kept.length === all.length ? picks : (Object.fromEntries(kept) as Picks);
}

/**
 * Refusals that concern the pass picked for one line. Other pass refusals, such as one about a
 * coupon, leave the picks alone.
 */
export const DROP_PICK_CODES: readonly string[] = [
  'PASS_NOT_USABLE',
  'PASS_NO_CREDITS',
  'PASS_CAP_REACHED',
  'PASS_NOT_FOUND',
  'PASS_HOLDER_MISMATCH',
  'PASS_NOT_COVERED',
  'PASS_REDEEM_QTY_ONE',
  'PASS_NOT_BOOKING_LINE',
  'PASS_SELLER_NOT_SUPPORTED',
];

/** Returns the key of the line whose pass was refused. */
export function pickToDrop(refusal: unknown, lineKeys: readonly string[]): string | null {
  if (!DROP_PICK_CODES.includes(refusalCode(refusal))) return null;
  // `Number(null)` is 0 and would point at the first line, so a missing index becomes NaN, which
  // finds no key and gives null. `lineKeys` must be in the order of the rows that were sent.
  return lineKeys[Number(refusalBody(refusal).line_index ?? Number.NaN)] ?? null;
}

export const UNUSABLE_REASONS = {
  NOT_STARTED: 'The {pass} has not started yet.',
  EXPIRED: 'The {pass} has expired.',
  FROZEN: 'The {pass} is frozen on that day.',
  DAY_FROZEN: 'The {pass} is frozen on that day.',
  PAST_DUE: 'The {pass} ran out and is waiting for payment.',
  CANCELED: 'The {pass} was canceled.',
};

/** Returns why this pass cannot pay for the line. */
export function redeemReasonText(offer?: PassQuoteLine | null, t: Translate = asItIs, passWord = DEFAULT_PASS_WORD): string {
  if (!offer || offer.usable) return '';
  const fillPassWord = (template: string) => formatTemplate(t(template), { pass: passWord });
  const { code } = offer;
  // Only PASS_NOT_USABLE is looked up by its `reason`; for other codes this is false and the next
  // steps decide.
  const reason = code === 'PASS_NOT_USABLE' && textOfCode(UNUSABLE_REASONS, upper(offer.reason));
  if (reason) return fillPassWord(reason);
  // A reached cap skips the general message, because the text below can say whether the day's or
  // the week's limit is used up.
  if (code !== 'PASS_CAP_REACHED') return passErrorMessage({ code }, t, passWord) || t('Cannot be used for this session.');
  return fillPassWord(
    upper(offer.cap) === 'WEEK' ? "That week's limit of this {pass} is used up." : "That day's limit of this {pass} is used up.",
  );
}

export function redeemPassFacts(offer?: PassQuoteLine | null, t: Translate = asItIs, formatDate: FormatDay = asItIs): string {
  if (!offer) return '';
  // `ends_at` is exclusive, so one day is subtracted below: "2025-04-01" is shown as valid through
  // 2025-03-31. A value that is not a day is left out.
  const end = offer.ends_at?.slice(0, 10) ?? '';
  return [
    offer.credits_left != null && formatTemplate(t('{n} credits left'), { n: offer.credits_left }),
    isIsoDay(end) && formatTemplate(t('Valid through {date}'), { date: formatDate(addDays(end, -1)) }),
    offer.usable && offer.credits_after != null && formatTemplate(t('{n} after this'), { n: offer.credits_after }),
  ]
    .filter(Boolean)
    .join(' · ');
}

export const isCoveredLine = (line?: { customer_pass_id?: unknown } | null): boolean => !!line?.customer_pass_id;

/**
 * Missing or unreadable amounts count as 0, and so do negative ones; the text "12.5" gives 12.5.
 */
export const passCoveredAmount = (order?: { pass_covered_amount?: unknown } | null): number =>
  Math.max(0, Number(order?.pass_covered_amount) || 0);

/** Returns what happened to the credit that paid for a line: "USED", "RESTORED", "FORFEITED" or an empty text. */
export function passUseStatus(line: unknown): string {
  if (!isRecord(line)) return '';
  const statusIn = (holder: unknown) => isRecord(holder) && isRecord(holder.pass) && holder.pass.status;
  const bookings = line.booking_details ?? line.booking;
  // Bookings can be a list or a single object; from a list, the first object is used.
  const booking = Array.isArray(bookings) ? bookings.find(isRecord) : bookings;
  // The booking's pass comes first, then the line's own pass, then the flat field on the line.
  return upper(statusIn(booking) || statusIn(line) || line.pass_use_status);
}
