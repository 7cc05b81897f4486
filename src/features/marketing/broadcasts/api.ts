/*
 * Reads and writes broadcasts under one API path. Requests about a single broadcast pass through
 * broadcastRequest, which turns a refusal into a WaBroadcastError, while the list uses fetchList.
 * Both queries start their key with BROADCASTS, the same prefix that the writes pass on as stale.
 * While something is being sent, the queries poll so that the counts on the page move.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { filledRecordOf } from '@/core/api/envelope';
import { fetchList } from '@/core/api/fetchList';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { num } from '@/lib/numbers/number';
import { WaBroadcastError } from './errors';

export const WA_BROADCAST_STATUSES = ['DRAFT', 'SCHEDULED', 'SENDING', 'PAUSED_QUOTA', 'SENT', 'CANCELED'] as const;
export const WA_BROADCAST_MESSAGE_MAX = 850;

/**
 * Counts and the segment id may be numbers or strings, so convert them before you calculate or
 * compare.
 */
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

type Params = { page?: number; limit?: number; status?: string | null };

export const BROADCASTS = 'whatsapp-broadcasts';

export const isBroadcastActive = (status: WaBroadcast['status']): boolean => status === 'SENDING';

/**
 * `path` is glued to the base path, so it must be empty or start with a slash. `verb` only serves
 * the fallback message: 'send' gives "Unable to send broadcast". An answer without data becomes
 * null.
 */
async function broadcastRequest(method: 'GET' | 'POST' | 'PUT', path: string, verb: string, body?: object) {
  const response = await apiRequest<WaBroadcast>(BROADCASTS + path, { method, body });
  // Only an explicit false is a refusal; an answer without a status passes.
  if (response.status === false) throw new WaBroadcastError(response.message || `Unable to ${verb} broadcast`, response.code);
  return response.data ?? null;
}

export const useWaBroadcastsQuery = ({ page = 1, limit = 10, status }: Params) =>
  useQuery({
    queryKey: [BROADCASTS, 'list', { page, limit, status }],
    queryFn: async () => {
      return fetchList<WaBroadcast>(BROADCASTS, { page, limit, orderBy: 'id', orderDirection: 'desc', filters: { status } });
    },
    // One row with the status SENDING is enough to poll every 5 seconds. Once a refetch brings
    // none, this returns false and the polling stops.
    refetchInterval: ({ state }) => (state.data?.rows.some((row) => isBroadcastActive(row.status)) ? 5000 : false),
  });

export const fetchWaBroadcast = (id: number) => broadcastRequest('GET', `/${id}`, 'load');

/**
 * Without an id, skipToken keeps the query from running, so a closed detail sheet can call this
 * hook too.
 */
export const useWaBroadcastQuery = (id: number | null | undefined) =>
  useQuery({
    queryKey: [BROADCASTS, 'detail', id],
    queryFn: id ? () => fetchWaBroadcast(id) : skipToken,
    refetchInterval: ({ state }) => (isBroadcastActive(state.data?.status) ? 4000 : false),
  });

const STALE = [[BROADCASTS]];

export const broadcastRecord = storedRecord({
  values: (broadcast?: WaBroadcast) => ({
    id: broadcast?.id,
    name: broadcast?.name ?? '',
    segment_id: num(broadcast?.segment_id) || null,
    message: broadcast?.message ?? '',
  }),
  // Number(null) is 0, so the form must make sure that a segment is chosen before it saves.
  payload: ({ name, segment_id, message }) => ({ name: name.trim(), segment_id: Number(segment_id), message: message.trim() }),
  read: async (id) => filledRecordOf<WaBroadcast>({ data: await fetchWaBroadcast(id) }, 'Unable to load broadcast'),
  create: (draft) => broadcastRequest('POST', '', 'create', draft),
  update: ({ id, payload }) => broadcastRequest('PUT', `/${id}`, 'update', payload),
  stale: STALE,
});

/**
 * Without a time the body is empty; a `scheduled_at` of null or undefined counts as no time.
 */
export const useSendWaBroadcastMutation = () =>
  useWrite(
    ({ id, scheduled_at }: { id: number; scheduled_at?: string | null }) =>
      broadcastRequest('POST', `/${id}/send`, 'send', scheduled_at ? { scheduled_at } : {}),
    STALE,
  );

export const useCancelWaBroadcastMutation = () =>
  useWrite((id: number) => broadcastRequest('POST', `/${id}/cancel`, 'cancel', {}), STALE);
