import type { ApiEnvelope } from '@/core/api/envelope';
import { isOn } from '@/lib/net/flags';
import { isRecord } from '@/lib/net/http';
import { textOf } from '@/lib/net/reply';
import type { GatewayAccount, MidtransShopAccount, StripeShopAccount } from './records';

/** Stored keys never come back: their fields start blank, and a blank one tells the back end to keep what it has. */
export const toMidtransForm = (account?: MidtransShopAccount) => ({
  id: account?.id,
  merchant_id: account?.merchant_id ?? '',
  client_key: '',
  server_key: '',
  client_key_masked: account?.client_key_masked ?? '',
  server_key_masked: account?.server_key_masked ?? '',
  account_label: account?.account_label ?? '',
  is_sandbox: isOn(account?.is_sandbox),
});

export const toStripeForm = (account?: StripeShopAccount) => ({
  id: account?.id,
  account_id: account?.account_id ?? '',
  publishable_key: account?.publishable_key ?? '',
  secret_key: '',
  webhook_secret: '',
  secret_key_masked: account?.secret_key_masked ?? '',
  webhook_secret_masked: account?.webhook_secret_masked ?? '',
  account_label: account?.account_label ?? '',
  is_sandbox: isOn(account?.is_sandbox),
  is_default: isOn(account?.is_default ?? true),
});

type MidtransAccountForm = ReturnType<typeof toMidtransForm>;
type StripeAccountForm = ReturnType<typeof toStripeForm>;

/** As typed, unless that is blanks alone: a stray space must not take the place of a stored key. */
const typed = (text: string) => (text.trim() ? text : '');

export const midtransBody = (form: MidtransAccountForm) => ({
  merchant_id: typed(form.merchant_id),
  client_key: typed(form.client_key),
  server_key: typed(form.server_key),
  account_label: typed(form.account_label) || null,
  is_sandbox: form.is_sandbox,
});

export const stripeBody = (form: StripeAccountForm) => ({
  account_id: typed(form.account_id) || null,
  publishable_key: typed(form.publishable_key),
  secret_key: typed(form.secret_key),
  webhook_secret: typed(form.webhook_secret) || null,
  account_label: typed(form.account_label) || null,
  is_sandbox: form.is_sandbox,
  is_default: form.is_default,
});

/** Of a shop's accounts at a gateway, the one that is shown and edited. Only Stripe's can be told to be it. */
export const mainAccount = <Account extends GatewayAccount>(accounts: Account[] = []): Account | undefined =>
  accounts.find((account) => isOn(account.is_default)) ?? accounts[0];

export type GatewayTestResult = { ok: boolean; message: string };

/** What the gateway said to the keys; `words` stand in where it gave none. */
export function reportTest(reply: ApiEnvelope, words: { valid: string; invalid: string }): GatewayTestResult {
  const ok = reply.status !== false;
  const inner = isRecord(reply.data) ? textOf(reply.data.message) : '';
  return { ok, message: reply.message || inner || (ok ? words.valid : words.invalid) };
}
