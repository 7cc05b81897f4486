import type { ApiEnvelope } from '@/core/api/envelope';
import { isOn } from '@/lib/net/flags';
import { isRecord } from '@/lib/net/http';
import { textOf } from '@/lib/net/responseBody';
import type { GatewayAccount, MidtransShopAccount, StripeShopAccount } from './records';

/** The back end returns some keys only in masked form. Their fields start empty, and an empty field keeps the stored key. */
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

/** Trims the keys. The gateway would refuse a key with a pasted space at its end, and the user could not see why. */
export const midtransBody = (form: MidtransAccountForm) => ({
  merchant_id: form.merchant_id.trim(),
  client_key: form.client_key.trim(),
  server_key: form.server_key.trim(),
  account_label: form.account_label.trim() || null,
  is_sandbox: form.is_sandbox,
});

export const stripeBody = (form: StripeAccountForm) => ({
  account_id: form.account_id.trim() || null,
  publishable_key: form.publishable_key.trim(),
  secret_key: form.secret_key.trim(),
  webhook_secret: form.webhook_secret.trim() || null,
  account_label: form.account_label.trim() || null,
  is_sandbox: form.is_sandbox,
  is_default: form.is_default,
});

/** Returns the account that the app shows and edits. A shop may have several accounts of one gateway. */
export const mainAccount = <Account extends GatewayAccount>(accounts: Account[] = []): Account | undefined =>
  accounts.find((account) => isOn(account.is_default)) ?? accounts[0];

export type GatewayTestResult = { ok: boolean; message: string };

export function reportTest(response: ApiEnvelope, defaultTexts: { valid: string; invalid: string }): GatewayTestResult {
  const ok = response.status !== false;
  const gatewayMessage = isRecord(response.data) ? textOf(response.data.message) : '';
  return { ok, message: response.message || gatewayMessage || (ok ? defaultTexts.valid : defaultTexts.invalid) };
}
