import { useQuery } from '@tanstack/react-query';
import { useRef } from 'react';
import { filledRecordOf, listOf, recordOf } from '@/core/api/envelope';
import { r18Call } from '@/core/api/r18Call';
import { containsRowsOf } from '@/core/api/readAgain';
import { isResultUnknown } from '@/core/api/send';
import { usePagedQuery } from '@/core/api/usePagedQuery';
import { useR18Write } from '@/core/api/useR18Write';
import { withQuery } from '@/core/api/withQuery';
import { useT } from '@/core/i18n/translate';
import type { PassKind } from '@/lib/sale/passes';
import '@/texts/customers/passes';

export const PASS_STATUSES = ['ACTIVE', 'PENDING', 'FROZEN', 'PAST_DUE', 'EXPIRED', 'CANCELED'] as const;
export type PassStatus = (typeof PASS_STATUSES)[number];

type Maybe<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

export type PassFreeze = { id: number; status: string } & Maybe<{
  starts_on: string;
  ends_on: string;
  days: number;
  actual_days: number;
}>;

export type PassLedgerEntry = { id: number; type: string } & Maybe<{
  created_at: string;
  credits: number;
  days: number;
  used_on: string;
  reason: string;
  actor_name: string;
}>;

type PassHolder = { id: number; status: string; kind: string } & Maybe<{ name: string; label: string; attendee_id: number }>;
type PassTerm = 'cap_per_day' | 'cap_per_week' | 'freeze_max_days' | 'freeze_min_days' | 'freeze_fee_product_id';

/** A pass of a customer. In the rows of a list, `terms` and all fields below it may be missing. */
export type CustomerPass = { id: number; status: PassStatus; kind: PassKind; customer_id: number } & Maybe<{
  customer: Maybe<{ fullname: string }>;
  product: Maybe<{ product_name: string }>;
  /** The name of the person who uses the pass, if that is not the customer. */
  holder_label: string;
  starts_at: string;
  ends_at: string;
  valid_through: string;
  days_left: number;
  credits_left: number;
  credits_total: number;
  terms: Maybe<Record<PassTerm, number>>;
  usable: { ok: boolean; reason?: string | null };
  holders: PassHolder[];
  origin: string;
  origin_sales_id: number;
  price_paid: number;
  last_checkin_at: string;
  /** The services that the pass covers. If there are none, the pass covers everything. */
  scopes: { id: number; name?: string | null }[];
  quote: { prorated_value?: number };
  recompute: { matches: boolean };
  freezes: PassFreeze[];
  ledger: PassLedgerEntry[];
  auto_renew: boolean | number | string;
}>;

export type PassSummary = Maybe<{
  by_status: Partial<Record<PassStatus, number>>;
  expiring_7: number;
  expiring_30: number;
  mrr: number;
  deferred_credit_value: number;
}>;

export type PassPlan = { product_id: number; product_name?: string | null; status?: number | null };

export type PassListFilter = {
  status?: PassStatus;
  expiring_in_days?: number;
  q?: string;
  product_id?: number;
  customer_id?: number;
};

export type PassAction = 'freeze' | 'unfreeze' | 'adjust' | 'cancel';

export type PassGrant = {
  customer_id: number;
  product_id: number;
  reason: string;
  request_id: string;
  starts_at?: string;
  holder_label?: string;
};

export const PASSES_KEY = ['passes'] as const;

/** Create one id when a sheet opens, so that the back end carries out a repeated request only once. */
export const newRequestId = (): string => `m${Date.now().toString(36)}${Math.random().toString(36).slice(2, 10)}`;

export const listPath = ({ status, expiring_in_days, q, product_id, customer_id }: PassListFilter, page: number): string =>
  withQuery('passes', {
    status,
    ...(expiring_in_days ? { expiring_in_days, sort: 'ends_at', order: 'asc' } : {}),
    q: q?.trim(),
    product_id,
    customer_id,
    page,
    limit: 20,
  });

export const usePassesQuery = (filter: PassListFilter, enabled = true) =>
  usePagedQuery([...PASSES_KEY, 'list', filter], (page) => r18Call<CustomerPass[]>(listPath(filter, page)), { enabled });

export const fetchPass = async (id: number | undefined) =>
  filledRecordOf<CustomerPass>(await r18Call(`passes/${id}`), 'Unable to load the pass');

export const usePassDetailQuery = (id: number | undefined) =>
  useQuery({
    queryKey: [...PASSES_KEY, 'detail', id],
    queryFn: () => fetchPass(id),
    enabled: !!id,
    // Do not cache the pass. Otherwise, it would first show the credits from before an adjustment, and the user could repeat it.
    gcTime: 0,
  });

export const usePassSummaryQuery = (enabled: boolean) =>
  useQuery({
    queryKey: [...PASSES_KEY, 'summary'],
    queryFn: async () => recordOf<PassSummary>(await r18Call('passes/summary'), 'Unable to load the figures'),
    enabled,
  });

export const usePassPlansQuery = (enabled = true) =>
  useQuery({
    queryKey: [...PASSES_KEY, 'plans'],
    meta: containsRowsOf('products'),
    queryFn: async () => listOf<PassPlan>(await r18Call('pass-plans'), 'Unable to load the plans'),
    enabled,
  });

function usePassWrite() {
  const t = useT();
  const unansweredWrites = useRef<{ request_id: string; content: string }[]>([]);
  return useR18Write(
    async (path: string, body: { request_id?: string }) => {
      const { request_id } = body;
      // To find out if the user has changed the form since the last try, compare all fields except the reason.
      const content = JSON.stringify({ ...body, reason: undefined });
      const { data } = await r18Call<CustomerPass>(path, 'POST', body).catch((error) => {
        if (request_id && isResultUnknown(error)) unansweredWrites.current.push({ request_id, content });
        throw error;
      });
      // The back end may have saved the first try, without the values that the user has changed since.
      if (unansweredWrites.current.some((earlier) => earlier.request_id === request_id && earlier.content !== content))
        throw new Error(t('m1.pass.replayed'));
      return data;
    },
    [PASSES_KEY],
  );
}

export function usePassActionMutation() {
  const write = usePassWrite();
  return ({ id, action, body }: { id: number; action: PassAction; body: object }) => write(`passes/${id}/${action}`, body);
}

export function useGrantPassMutation() {
  const write = usePassWrite();
  return (grant: PassGrant) => write('passes/grant', grant);
}
