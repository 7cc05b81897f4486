import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, filledRecordOf } from '@/core/api/envelope';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { sendWrite } from '@/core/api/sendWrite';
import { plainRecord, storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { t } from '@/core/i18n/translate';
import { fetchCustomerNames } from '@/core/lookups/customerNames';
import { normalizeSellerStatus } from '@/core/shop/options';
import { useIsOwner } from '@/core/shop/roles';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import '@/texts/marketplace/sellerWords';
import type { CommissionType, SellerAction, SellerBalance, SellerLedgerEntry, SellerRecord } from './records';
import { effectiveCommission, indexBalances, readCommission } from './rules';

/** The queries about sellers, their documents and their unapproved products start with this key. */
export const SELLERS = ['sellers'] as const;

const COLUMNS =
  'sellers.id, sellers.customer_id, sellers.display_name, sellers.email, sellers.phone, sellers.status, sellers.notes, ' +
  'sellers.commission_type, sellers.commission_value, sellers.status_reason, sellers.default_meeting_url, ' +
  'sellers.verified_at, sellers.provider_cancel_count, sellers.provider_no_show_count, customers.fullname';

function fetchSellers({ search, page, limit = 20 }: ListParams) {
  return fetchList<SellerRecord>('sellers', {
    page,
    limit,
    select: COLUMNS,
    relations: '[customers]',
    relationsType: 'join',
    orderBy: 'sellers.display_name',
    filters: {
      'sellers.deleted_at:isNull': true,
      'sellers.display_name|sellers.email|sellers.phone|customers.fullname:ilike': containing(search),
    },
  });
}

export function useSellersQuery(params: ListParams = {}) {
  const cache = useQueryClient();
  // Cache the customers separately, so that not every search loads them again.
  const names = () => cache.fetchQuery({ queryKey: ['customers', 'names'], queryFn: fetchCustomerNames, retry: false });
  return useQuery({
    queryKey: [...SELLERS, params],
    meta: containsRowsOf('customers'),
    queryFn: async () => {
      const [page, customers] = await Promise.all([fetchSellers(params), names()]);
      return { ...page, customers };
    },
  });
}

const useSellerBalancesQuery = (enabled = true) =>
  useQuery({
    queryKey: [...SELLERS, 'balances'],
    queryFn: async () => indexBalances(dataOf(await apiRequest('sellers/balances'), 'Unable to load balances')),
    enabled,
    retry: false,
  });

export function useSellerBalances() {
  const { data, isError } = useSellerBalancesQuery(useIsOwner());
  // After a failed read, the last balances may be out of date.
  return isError ? undefined : data;
}

export const fetchSeller = async (id?: number | null) =>
  filledRecordOf<SellerRecord>(await apiRequest(`sellers/${id}?$relations=[customers]`), 'Unable to load seller');

export const useSellerDetailQuery = (id?: number | null) =>
  useQuery({ queryKey: [...SELLERS, 'detail', id], queryFn: () => fetchSeller(id), enabled: !!id });

export const useSellerBalanceQuery = (id?: number | null, enabled = true) =>
  useQuery({
    queryKey: [...SELLERS, 'balance', id],
    queryFn: async () => filledRecordOf<SellerBalance>(await apiRequest(`sellers/${id}/balance`), 'Unable to load balance'),
    enabled: !!id && enabled,
  });

export const useSellerLedgerQuery = (id: number | null | undefined, page: number, perPage = 15, enabled = true) =>
  useQuery({
    queryKey: [...SELLERS, 'ledger', id, page, perPage],
    queryFn: async () =>
      parseLegacyListResponse(await apiRequest<SellerLedgerEntry[]>(`sellers/${id}/ledger?page=${page}&per_page=${perPage}`)),
    enabled: !!id && enabled,
    placeholderData: keepPreviousData,
  });

/** Set `hasMeetings` for a booking shop, because only booking shops have meeting links. */
export const sellerRecord = (hasMeetings: boolean) =>
  plainRecord('sellers', 'seller', {
    values: (seller?: SellerRecord) => ({
      id: seller?.id,
      customer_id: seller?.customer_id ?? null,
      display_name: seller?.display_name ?? '',
      email: seller?.email ?? '',
      phone: seller?.phone ?? '',
      status: normalizeSellerStatus(seller ? seller.status : 'ACTIVE'),
      notes: seller?.notes ?? '',
      default_meeting_url: seller?.default_meeting_url ?? '',
    }),
    payload: (seller) => ({
      customer_id: seller.customer_id,
      display_name: seller.display_name.trim(),
      email: seller.email.trim(),
      phone: seller.phone.trim(),
      // An update does not send the status, so that editing a phone number does not undo a suspension.
      ...(!seller.id && { status: seller.status }),
      notes: seller.notes.trim(),
      ...(hasMeetings && { default_meeting_url: cleanMeetingUrl(seller.default_meeting_url) || null }),
    }),
    read: fetchSeller,
    stale: [SELLERS],
    errorText: r18ErrorMessage,
  });

const deleteSeller = (id: number) => sendWrite('DELETE', `sellers/${id}`, undefined, 'Unable to delete seller');

const moveSeller = async ({ id, action, reason = '' }: { id: number; action: SellerAction; reason?: string }) =>
  dataOf(await apiRequest(`sellers/${id}/${action}`, { method: 'POST', body: { reason } }), 'Action failed');

/** The commission of a seller. If its type or value is missing, the commission of the shop applies. */
export const commissionRecord = storedRecord({
  values: (seller?: SellerRecord) => {
    const { inherited, type, value } = effectiveCommission(seller);
    return { id: seller?.id, kind: inherited ? ('inherit' as const) : type, typed: String(value) };
  },
  payload: ({ kind, typed }) =>
    kind === 'inherit'
      ? { commission_type: null, commission_value: null }
      : { commission_type: kind, commission_value: readCommission(kind, typed) },
  fieldGroups: [['kind', 'typed']],
  read: fetchSeller,
  update: ({ id, payload }) => sendWrite('PUT', `sellers/${id}`, payload, 'Unable to save commission'),
  stale: [SELLERS],
});

export const useDeleteSellerMutation = () =>
  useRecordDelete({ remove: deleteSeller, stale: [SELLERS], errorText: r18ErrorMessage });

type Commission = { id: number; type: CommissionType | null; value: number | null };
export const useSellerCommissionMutation = () =>
  useWrite(
    ({ id, type, value }: Commission) =>
      commissionRecord.update({
        id,
        payload: type ? { commission_type: type, commission_value: value } : { commission_type: null, commission_value: null },
      }),
    [SELLERS],
  );

/** Invalidates the customers' reports too, because they show the status of the seller. */
export const useSellerLifecycleMutation = () =>
  useWriteWithErrorText(moveSeller, [SELLERS, ['shop-reports']], (error, locale) =>
    r18ErrorMessage(error, locale, t(locale, 'sellers.d.actionFailed')),
  );
