import { useQuery } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { writtenNumber } from '@/lib/numbers/readNumber';
import { mainAccount, midtransBody, stripeBody, toMidtransForm, toStripeForm } from './gatewayForms';
import {
  accountOf,
  feeOf,
  type GatewayAccount,
  joinMethods,
  type MidtransShopAccount,
  type PaymentCatalogRow,
  type PaymentMethod,
  type PaymentSetup,
  type ShopPaymentRow,
  type StripeShopAccount,
} from './records';

export type GatewayProvider = 'midtrans' | 'stripe';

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

/** The settings of a payment method: its fee, its notes, and the account that receives the money. */
export const methodRecord = storedRecord({
  values: (method?: PaymentMethod) => ({
    id: method && Number(method.id),
    name: method?.payment_name ?? '',
    provider: method?.provider_code,
    fee: writtenNumber(method?.fee ?? 0, 'en'),
    notes: method?.notes ?? '',
    ...accountOf(method?.payment_account),
  }),
  payload: ({ fee, notes, account_no, account_name, link_url, image_url }) => ({
    fee: feeOf(fee),
    notes,
    payment_account: { account_no, account_name, link_url, image_url },
  }),
  fieldGroups: [['account_no', 'account_name']],
  read: async (id) => throwIfDeleted((await fetchPaymentMethods()).methods.find((method) => Number(method.id) === id)),
  update: async ({ id, payload }) =>
    dataOf(await post(`payments/update-fee/${id}`, payload), 'Unable to update payment method config'),
  stale: STALE,
});

/** Without an id, look for a stored account: an earlier save without a response may have created one. */
const currentAccount = <Account extends GatewayAccount>(accounts: Account[], id: number) =>
  id ? throwIfDeleted(accounts.find((account) => account.id === id)) : (mainAccount(accounts) ?? ({} as Account));

async function saveAccount(gateway: GatewayProvider, name: string, id: number | undefined, body: object) {
  const path = `${gateway}-shop-accounts`;
  const response = await (id ? apiRequest(`${path}/${id}`, { method: 'PUT', body }) : post(path, body));
  return dataOf(response, `Unable to save ${name} account`);
}

export const midtransRecord = storedRecord({
  values: toMidtransForm,
  payload: (form) => form,
  fieldGroups: [['merchant_id', 'client_key', 'server_key', 'is_sandbox']],
  read: async (id) => currentAccount((await fetchPaymentMethods()).midtrans_accounts, id),
  update: ({ payload: form }) => saveAccount('midtrans', 'Midtrans', form.id, midtransBody(form)),
  stale: STALE,
});

export const stripeRecord = storedRecord({
  values: toStripeForm,
  payload: (form) => form,
  fieldGroups: [['account_id', 'publishable_key', 'secret_key', 'webhook_secret', 'is_sandbox']],
  read: async (id) => currentAccount((await fetchPaymentMethods()).stripe_accounts, id),
  update: ({ payload: form }) => saveAccount('stripe', 'Stripe', form.id, stripeBody(form)),
  stale: STALE,
});

/** Asks the gateway to check keys, without saving them. Returns the whole response, because a refusal is a valid result. */
const testGateway = (provider: GatewayProvider, body: object) => post(`gateway-validations/${provider}`, body);

export const usePaymentMethodsQuery = () => useQuery({ queryKey: SETUP_KEY, queryFn: fetchPaymentMethods });
/** Does not use `useMutation`, because its cache would keep the gateway's secret keys in memory. */
export const useTestGatewayMutation = (provider: GatewayProvider) => (body: object) => testGateway(provider, body);

/** The request reverses the state. If another device has already switched the method, do not switch it back. */
async function togglePaymentMethod({ id, is_active }: PaymentMethod, currentSetup: PaymentSetup) {
  if (currentSetup.methods.find((method) => method.id === id)?.is_active === !is_active) return;
  dataOf(await post(`payments/toggle-activate/${id}`, {}), 'Unable to update payment method status');
}

export function useTogglePaymentMethodMutation() {
  const toggle = useWrite(togglePaymentMethod, STALE);
  return async (method: PaymentMethod) => toggle(method, await readBeforeWrite(fetchPaymentMethods));
}
