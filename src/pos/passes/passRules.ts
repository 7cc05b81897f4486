import { isRecord } from '@/lib/net/http';
import { PASS_KINDS } from '@/lib/sale/passes';
import { addDays, isIsoDay, localDate } from '@/lib/time/dates';

type Id = number | string;
/** The back end may send a number as a text. */
type Count = number | string | null;

export const DEFAULT_START_MAX_DAYS = 60;
export const HOLDER_LABEL_MAX = 100;

/** The terms of a product that is sold as a pass. */
export type PosPassTerms = {
  kind: string;
  period?: { unit?: string | null; count?: Count } | null;
  /** If this is "CHOOSE", the cashier chooses the first day. Any other pass starts on the day of its payment. */
  start_mode?: string | null;
  joining_fee?: { product_id: Id; name?: string | null; price?: Count } | null;
} & Partial<Record<'credits' | 'valid_days' | 'cap_per_day' | 'cap_per_week' | 'max_holders' | 'start_max_days', Count>>;

export type PassLineFields = { pass_start_date?: string; pass_holder_label?: string };

/** The fields of a cart or order line that matter for selling a pass. */
export type PassLine = {
  product_id?: Id | null;
  qty?: Count;
  products?: unknown;
  pass_kind?: string | null;
  pass_start_date?: string | null;
  pass_holder_label?: string | null;
  pass_holder_attendee_id?: Id | null;
  _is_pending_delete?: boolean;
};

export type CustomerPass = {
  id: number;
  status?: string | null;
  kind?: string | null;
  starts_at?: string | null;
  /** The last valid day. */
  valid_through?: string | null;
  /** Empty for a pass without an end date. */
  ends_at?: string | null;
  days_left?: Count;
  credits_left?: Count;
  credits_total?: Count;
  holder_label?: string | null;
  /** The name of the pass. After a check-in, the till reads the name from `product_name` instead. */
  product?: { product_name?: string | null } | null;
  product_name?: string | null;
};

export const upper = (word: unknown): string => String(word ?? '').toUpperCase();

export function passOf(product: unknown): PosPassTerms | null {
  const pass = isRecord(product) && product.pass;
  return isRecord(pass) && PASS_KINDS.some((kind) => kind === upper(pass.kind)) ? (pass as PosPassTerms) : null;
}

export const isPassProduct = (product: unknown): boolean => passOf(product) !== null;
export const isChooseStart = (product: unknown): boolean => upper(passOf(product)?.start_mode) === 'CHOOSE';

export const passProductIdSet = (products?: readonly ({ id?: Id | null } | null | undefined)[] | null): Set<string> =>
  new Set((products ?? []).flatMap((product) => (product?.id != null && isPassProduct(product) ? String(product.id) : [])));

/** Today in the device's time zone, as "YYYY-MM-DD". */
export const todayYmd = (date = new Date()): string => localDate(date.getTime());

export function startDateBounds(product: unknown, today = todayYmd()): { min: string; max: string } {
  const days = Number(passOf(product)?.start_max_days);
  return { min: today, max: addDays(today, days > 0 && Number.isFinite(days) ? days : DEFAULT_START_MAX_DAYS) };
}

// biome-ignore lint/suspicious/noControlCharactersInRegex: removes exactly these characters
const INVISIBLE_CHARACTERS = /[\u0000-\u001f\u007f\u200b-\u200f\u202a-\u202e\u2066-\u2069]/g;

/** Returns a holder's name as one line of plain text that can be stored and printed. */
export function normalizeHolderLabel(text: unknown): string {
  if (typeof text !== 'string') return '';
  const plain = text
    .replace(/<[^>]*>/g, ' ')
    .replace(INVISIBLE_CHARACTERS, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return Array.from(plain).slice(0, HOLDER_LABEL_MAX).join('');
}

export const passHolderText = (pass?: Pick<CustomerPass, 'holder_label'> | null): string =>
  normalizeHolderLabel(pass?.holder_label);

export function buildPassLineFields(
  product: unknown,
  { startDate, holderLabel }: { startDate?: string | null; holderLabel?: string | null } = {},
  today = todayYmd(),
): { ok: true; fields: PassLineFields } | { ok: false; code: 'PASS_START_INVALID' } {
  const fields: PassLineFields = {};
  if (!isPassProduct(product)) return { ok: true, fields };
  if (isChooseStart(product) && startDate) {
    const { min, max } = startDateBounds(product, today);
    if (!isIsoDay(startDate) || startDate < min || startDate > max) return { ok: false, code: 'PASS_START_INVALID' };
    fields.pass_start_date = startDate;
  }
  const holder = normalizeHolderLabel(holderLabel);
  if (holder) fields.pass_holder_label = holder;
  return { ok: true, fields };
}

/** Returns a key that two lines share if they sell the same pass to the same holder with the same first day. */
export const passLineKey = (line: PassLine): string =>
  [
    line.product_id,
    line.pass_start_date?.slice(0, 10),
    normalizeHolderLabel(line.pass_holder_label),
    line.pass_holder_attendee_id,
  ].join('|');

export function isPassLine(line?: PassLine | null, passProductIds?: ReadonlySet<string> | null): boolean {
  if (!line) return false;
  if (line.pass_kind || line.pass_start_date || line.pass_holder_label || line.pass_holder_attendee_id) return true;
  if (isPassProduct(line.products) || (isRecord(line.products) && line.products.pass_kind)) return true;
  return !!passProductIds?.has(String(line.product_id));
}

export function findDuplicatePassLine<Line extends PassLine>(lines: readonly Line[], candidate: PassLine): Line | null {
  const key = passLineKey(candidate);
  return lines.find((line) => Number(line.qty) > 0 && !line._is_pending_delete && passLineKey(line) === key) ?? null;
}

export const orderHasPassLine = (lines: readonly PassLine[], passProductIds?: ReadonlySet<string> | null): boolean =>
  lines.some((line) => Number(line.qty) > 0 && isPassLine(line, passProductIds));

type BookedLine = { qty?: Count; booking_date?: unknown; booking_session_id?: unknown; booking_start?: unknown };

/** Whether the line books one appointment, or one place in a session. A pass cannot pay for any other line. */
export const isBookingLine = (line?: BookedLine | null): boolean =>
  !!line?.booking_date && !!(line.booking_session_id || line.booking_start) && Number(line.qty) === 1;

const LIVE_STATUSES = ['ACTIVE', 'PENDING', 'FROZEN', 'PAST_DUE'];

export const isLivePass = (pass?: Pick<CustomerPass, 'status'> | null): boolean => LIVE_STATUSES.includes(upper(pass?.status));

/** Sorts active passes first, and expired and canceled passes last. If two passes rank equally, the newer pass comes first. */
export function sortCustomerPasses(passes: readonly CustomerPass[]): CustomerPass[] {
  const rank = (pass: CustomerPass) => (isLivePass(pass) ? LIVE_STATUSES.indexOf(upper(pass.status)) : LIVE_STATUSES.length);
  return [...passes].sort((a, b) => rank(a) - rank(b) || b.id - a.id);
}

export const canRenewAtCounter = ({ status, kind, ends_at }: CustomerPass): boolean =>
  ['ACTIVE', 'FROZEN', 'PAST_DUE'].includes(upper(status)) && ['TIME', 'HYBRID'].includes(upper(kind)) && !!ends_at;
