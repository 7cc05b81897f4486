import { normalizeSellerStatus, type SellerStatus } from '@/core/shop/options';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import type { Amount, CommissionType, SellerAction, SellerBalance, SellerRecord } from './records';

export const ACTIONS_BY_STATUS: Record<SellerStatus, SellerAction[]> = {
  PENDING: ['approve', 'reject'],
  ACTIVE: ['suspend'],
  SUSPENDED: ['reactivate'],
  REJECTED: ['approve'],
};

export const allowedActions = (status: unknown): SellerAction[] => ACTIONS_BY_STATUS[normalizeSellerStatus(status)];

export const sellerStatusKey = (status: unknown): string => `sellers.status.${normalizeSellerStatus(status).toLowerCase()}`;

export const isAwaitingEmail = ({ status, status_reason }: SellerRecord): boolean =>
  normalizeSellerStatus(status) === 'PENDING' && status_reason?.toUpperCase() === 'EMAIL_UNVERIFIED';

/** `isUnknown` is set if the shop's commission applies but could not be loaded. */
export type Commission = { type: CommissionType; value: number; inherited: boolean; isUnknown?: true };
export type ShopDefaults = { seller_commission_type?: string | null; seller_commission_value?: Amount };

const typeOf = (type?: string | null): CommissionType => (type?.toUpperCase() === 'FLAT' ? 'FLAT' : 'PERCENT');

/** Returns the seller's own commission, even if it is 0. If its type or value is missing, returns the shop's commission. */
export function effectiveCommission(seller: SellerRecord | null | undefined, shop: ShopDefaults | null = {}): Commission {
  if (seller?.commission_type == null || seller.commission_value == null)
    return {
      type: typeOf(shop?.seller_commission_type),
      value: num(shop?.seller_commission_value),
      inherited: true,
      ...(!shop && { isUnknown: true }),
    };
  return { type: typeOf(seller.commission_type), value: num(seller.commission_value), inherited: false };
}

export function commissionText({ type, value, isUnknown }: Commission, locale: AppLocale, afterAmount = ' / unit'): string {
  if (isUnknown) return '–';
  return type === 'FLAT' ? formatIdr(value) + afterAmount : percentText(value, locale);
}

/**
 * Reads a typed commission. Returns null if it is invalid. A fixed commission is rounded to whole rupiah, because the text may
 * still be a percentage, such as "2.5", that the user typed before changing the type.
 */
export function readCommission(type: CommissionType, text: string): number | null {
  const value = type === 'FLAT' ? Math.round(Number(text)) : Number(text);
  const isInRange = type === 'FLAT' ? Number.isSafeInteger(value) : value <= 100;
  return text !== '' && value >= 0 && isInRange ? value : null;
}

export const totalOf = ({ total, available, pending }: SellerBalance): number => num(total ?? num(available) + num(pending));

/** Returns an object with the balances by seller id. The back end sends a list or such an object. */
export function indexBalances(data: unknown): Record<string, SellerBalance | undefined> {
  if (!Array.isArray(data)) return isRecord(data) ? { ...(data as Record<string, SellerBalance>) } : {};
  const knownBalances = rowsOf<SellerBalance>(data).filter(({ seller_id }) => seller_id != null);
  return Object.fromEntries(knownBalances.map((balance) => [balance.seller_id, balance]));
}

const SHOP_TYPES = ['RENTAL', 'BOOKING', 'DIGITAL', 'FNB'] as const;
export type SellerShopType = (typeof SHOP_TYPES)[number];

/** Returns the shop type if the page of a seller has a section for it, otherwise null. */
export const sellerShopType = (shopType: string | null | undefined): SellerShopType | null =>
  SHOP_TYPES.find((type) => type === shopType?.toUpperCase()) ?? null;
