import { skipToken, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { ApiError } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { useWrite } from '@/core/api/useWrite';
import { WaBroadcastError } from './errors';

export const WA_BROADCAST_STATUSES = ['DRAFT', 'SCHEDULED', 'SENDING', 'PAUSED_QUOTA', 'SENT', 'CANCELED'] as const;
export const WA_BROADCAST_MESSAGE_MAX = 850;

type Figure = number | string | null;

export type WaBroadcast = {
  id: number;
  name?: string | null;
  segment_id?: Figure;
  message?: string | null;
  status?: string | null;
  scheduled_at?: string | null;
  total?: Figure;
  sent_count?: Figure;
  failed_count?: Figure;
  skipped_count?: Figure;
};

type Draft = { name: string; segment_id: number; message: string };
type Params = { page?: number; limit?: number; status?: string | null };

export const BROADCASTS = 'whatsapp-broadcasts';

/** Only while its messages go out is a broadcast worth asking after. */
export const isBroadcastActive = (status: WaBroadcast['status']): boolean => status === 'SENDING';

async function call(method: 'GET' | 'POST' | 'PUT', path: string, verb: string, body?: object) {
  const reply = await apiRequest<WaBroadcast>(BROADCASTS + path, { method, body });
  if (reply.status === false) throw new WaBroadcastError(reply.message || `Unable to ${verb} broadcast`, reply.code);
  return reply.data ?? null;
}

export const useWaBroadcastsQuery = ({ page = 1, limit = 10, status }: Params) =>
  useQuery({
    queryKey: [BROADCASTS, 'list', { page, limit, status }],
    queryFn: async () => {
      return fetchList<WaBroadcast>(BROADCASTS, { page, limit, orderBy: 'id', orderDirection: 'desc', filters: { status } });
    },
    refetchInterval: ({ state }) => (state.data?.rows.some((row) => isBroadcastActive(row.status)) ? 5000 : false),
  });

export const fetchWaBroadcast = (id: number) => call('GET', `/${id}`, 'load');

export const useWaBroadcastQuery = (id: number | null | undefined) =>
  useQuery({
    queryKey: [BROADCASTS, 'detail', id],
    queryFn: id ? () => fetchWaBroadcast(id) : skipToken,
    refetchInterval: ({ state }) => (isBroadcastActive(state.data?.status) ? 4000 : false),
  });

/** The kind of an HTTP failure comes from its message alone. */
function useBroadcastWrite<Input>(write: (input: Input) => Promise<WaBroadcast | null>) {
  const run = useWrite(write, [[BROADCASTS]]);
  return (input: Input) =>
    run(input).catch((error) => Promise.reject(error instanceof ApiError ? new WaBroadcastError(error.message) : error));
}

export const useCreateWaBroadcastMutation = () => useBroadcastWrite((draft: Draft) => call('POST', '', 'create', draft));

export const useUpdateWaBroadcastMutation = () =>
  useBroadcastWrite(({ id, payload }: { id: number; payload: Draft }) => call('PUT', `/${id}`, 'update', payload));

export const useSendWaBroadcastMutation = () =>
  useBroadcastWrite(({ id, scheduled_at }: { id: number; scheduled_at?: string | null }) =>
    call('POST', `/${id}/send`, 'send', scheduled_at ? { scheduled_at } : {}),
  );

export const useCancelWaBroadcastMutation = () => useBroadcastWrite((id: number) => call('POST', `/${id}/cancel`, 'cancel', {}));
