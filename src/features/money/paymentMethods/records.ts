import { isOn } from '@/lib/net/flags';
import { isRecord } from '@/lib/net/http';
import { num } from '@/lib/numbers/number';
import { readNumber } from '@/lib/numbers/readNumber';
import { matching } from '@/lib/text/search';

type WithProvider = { mst_payment_provider?: { provider_code?: string | null } | null };

export type PaymentCatalogRow = WithProvider & {
  id: number | string;
  payment_name?: string | null;
  code?: string | null;
  url?: string | null;
};

export type ShopPaymentRow = {
  mst_payment_id?: number | string | null;
  status?: unknown;
  fee?: unknown;
  notes?: string | null;
  payment_account?: unknown;
  mst_payments?: WithProvider | null;
};

type PaymentAccountDetails = { account_no: string; account_name: string; link_url: string; image_url: string };

export type PaymentMethod = {
  /** The id of the method in the platform's catalogue. The settings of the shop refer to this id. */
  id: number | string;
  payment_name: string;
  code: string | null;
  icon_url: string | null;
  /** Without a provider, the shop receives the money itself, and customers see the shop's account. */
  provider_code: string | null;
  is_active: boolean;
  fee: number;
  notes: string;
  payment_account: PaymentAccountDetails;
};

export type GatewayAccount = { id: number; account_label?: string | null; is_sandbox?: unknown; is_default?: unknown };

export type MidtransShopAccount = GatewayAccount & {
  merchant_id?: string | null;
  client_key_masked?: string | null;
  server_key_masked?: string | null;
};

export type StripeShopAccount = GatewayAccount & {
  account_id?: string | null;
  publishable_key?: string | null;
  secret_key_masked?: string | null;
  webhook_secret_masked?: string | null;
};

export type PaymentSetup = {
  methods: PaymentMethod[];
  midtrans_accounts: MidtransShopAccount[];
  stripe_accounts: StripeShopAccount[];
  midtrans_accounts_count: number;
  stripe_accounts_count: number;
};

export function accountOf(stored: unknown): PaymentAccountDetails {
  const text = (field: string) => (isRecord(stored) ? String(stored[field] ?? '') : '');
  return {
    account_no: text('account_no'),
    account_name: text('account_name'),
    link_url: text('link_url'),
    image_url: text('image_url'),
  };
}

/** Returns all methods of the catalogue with the shop's settings. Of two settings for the same method, uses the later one. */
export function joinMethods(catalog: PaymentCatalogRow[], settings: ShopPaymentRow[]): PaymentMethod[] {
  const byMethod = new Map(settings.map((row) => [Number(row.mst_payment_id), row]));
  return catalog.map((row) => {
    const setting = byMethod.get(Number(row.id));
    return {
      id: row.id,
      payment_name: row.payment_name || 'Unnamed payment method',
      code: row.code || null,
      icon_url: row.url || null,
      provider_code:
        row.mst_payment_provider?.provider_code || setting?.mst_payments?.mst_payment_provider?.provider_code || null,
      is_active: isOn(setting?.status),
      fee: num(setting?.fee),
      notes: setting?.notes ?? '',
      payment_account: accountOf(setting?.payment_account),
    };
  });
}

/** Whether only the back end can choose this method, for an order that a pass pays in full. */
export const isSystemMethod = ({ code }: PaymentMethod): boolean => code?.toLowerCase() === 'pass';

export type MethodFilter = 'all' | 'active' | 'inactive';

export const findMethods = (methods: PaymentMethod[], filter: MethodFilter, search: string) =>
  matching(
    methods.filter((method) => filter === 'all' || method.is_active === (filter === 'active')),
    search,
    (method) => [method.payment_name, method.provider_code, method.code, method.notes, method.payment_account.account_name],
  );

/** Reads "2.500" as 2500, "12.5" as 12.5 and an empty text as 0. */
export function feeOf(typed: string): number | undefined {
  const fee = /^(\d+(\.\d+)*)?$/.test(typed.trim()) ? readNumber(typed) : Number.NaN;
  return Number.isNaN(fee) ? undefined : fee;
}
