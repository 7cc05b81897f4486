import { useQuery } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { type MidtransAccountForm, mainStripeAccount, midtransBody, type StripeAccountForm, stripeBody } from './gatewayForms';
import {
  joinMethods,
  type MidtransShopAccount,
  type PaymentAccountDetails,
  type PaymentCatalogRow,
  type PaymentMethod,
  type PaymentSetup,
  type ShopPaymentRow,
  type StripeShopAccount,
} from './records';

export type GatewayProvider = 'midtrans' | 'stripe';
type MethodConfig = { fee: number; notes: string; payment_account: PaymentAccountDetails };

const SETUP_KEY = ['payment-methods'];
const STALE = [SETUP_KEY];

export async function fetchPaymentMethods(): Promise<PaymentSetup> {
  const [catalog, settings, midtrans, stripe] = await Promise.all([
    apiRequest('mst-payments?deleted_at:isNull=true&$relations=[mst_payment_provider]&limit=0'),
    apiRequest('payments?deleted_at:isNull=true&$relations=[payment_account,mst_payments.[mst_payment_provider]]&limit=0'),
    apiRequest('midtrans-shop-accounts?deleted_at:isNull=true&limit=0'),
    apiRequest('stripe-shop-accounts?deleted_at:isNull=true&limit=0'),
  ]);
  const methods = joinMethods(
    listOf<PaymentCatalogRow>(catalog, 'Unable to load payment methods'),
    listOf<ShopPaymentRow>(settings, 'Unable to load payment settings'),
  );
  const midtrans_accounts = listOf<MidtransShopAccount>(midtrans, 'Unable to load Midtrans accounts');
  const stripe_accounts = listOf<StripeShopAccount>(stripe, 'Unable to load Stripe accounts');
  return {
    methods,
    midtrans_accounts,
    stripe_accounts,
    midtrans_accounts_count: midtrans_accounts.length,
    stripe_accounts_count: stripe_accounts.length,
  };
}

const post = (path: string, body: object) => apiRequest(path, { method: 'POST', body });

/** The request names no state to reach, so a method that is there already gets none: it would be switched back. */
async function togglePaymentMethod({ id, is_active }: PaymentMethod, now: PaymentSetup) {
  if (now.methods.find((method) => method.id === id)?.is_active === !is_active) return;
  dataOf(await post(`payments/toggle-activate/${id}`, {}), 'Unable to update payment method status');
}

const updatePaymentMethodConfig = async ({ id, payload }: { id: PaymentMethod['id']; payload: MethodConfig }) =>
  dataOf(await post(`payments/update-fee/${id}`, payload), 'Unable to update payment method config');

const saveAccount = (path: string, id: number | undefined, body: object) =>
  id ? apiRequest(`${path}/${id}`, { method: 'PUT', body }) : post(path, body);

const saveMidtransAccount = async (form: MidtransAccountForm) =>
  dataOf(await saveAccount('midtrans-shop-accounts', form.id, midtransBody(form)), 'Unable to save Midtrans account');

const saveStripeAccount = async (form: StripeAccountForm) =>
  dataOf(await saveAccount('stripe-shop-accounts', form.id, stripeBody(form)), 'Unable to save Stripe account');

/** Stores nothing, and names no stored account. A "no" is an answer here, so the whole reply is given. */
const testGateway = (provider: GatewayProvider, body: object) => post(`gateway-validations/${provider}`, body);

export const usePaymentMethodsQuery = () => useQuery({ queryKey: SETUP_KEY, queryFn: fetchPaymentMethods });
/** Not a mutation of the cache, which would keep the keys. */
export const useTestGatewayMutation = (provider: GatewayProvider) => (body: object) => testGateway(provider, body);
export const useUpdatePaymentMethodConfigMutation = () => useWrite(updatePaymentMethodConfig, STALE);

/** The list in sight may be behind: after a lost reply, or a change on another phone. */
const setupNow = () => readBeforeWrite(fetchPaymentMethods);

export function useTogglePaymentMethodMutation() {
  const toggle = useWrite(togglePaymentMethod, STALE);
  return async (shown: PaymentMethod) => toggle(shown, await setupNow());
}

/** A first save whose reply was lost has made the account: the next one must not add a second. */
export function useSaveMidtransAccountMutation() {
  const save = useWrite(saveMidtransAccount, STALE);
  return async (form: MidtransAccountForm) => save({ ...form, id: form.id ?? (await setupNow()).midtrans_accounts[0]?.id });
}

export function useSaveStripeAccountMutation() {
  const save = useWrite(saveStripeAccount, STALE);
  return async (form: StripeAccountForm) =>
    save({ ...form, id: form.id ?? mainStripeAccount((await setupNow()).stripe_accounts)?.id });
}
