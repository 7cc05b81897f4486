/*
 * Loads and changes webhook endpoints and their deliveries through the API, as React Query hooks.
 * The fetch functions unwrap a response, and those for lists also repair missing fields, before a
 * query caches it under a key that begins with 'webhooks'. The exported mutation hooks pass the
 * same stale keys and the same error text to their write, so one write refreshes the endpoints,
 * the event list with its quota, and the deliveries together. The record for creating and editing
 * an endpoint reuses the same fetch and update functions.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf, recordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { withQuery } from '@/core/api/withQuery';
import { isOn } from '@/lib/net/flags';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { errorText } from './errorText';

/** An endpoint with this text in `events` receives all events. */
export const ALL_EVENTS = '*';

export type WebhookEndpoint = {
  id: number;
  url: string;
  description?: string | null;
  events: string[];
  is_active: boolean;
  disabled_reason?: string | null;
  consecutive_failures?: number | null;
  rotating?: boolean;
  last_success_at?: string | null;
  stats?: { succeeded_24h?: number; failed_24h?: number; pending?: number } | null;
};

export type WebhookEvent = { type: string; group: string; description?: string | null };

export type WebhookMeta = {
  signature_header?: string | null;
  events?: WebhookEvent[] | null;
  endpoint_limit?: number | null;
  endpoint_count?: number | null;
};

/** The response of an endpoint to a delivery. */
export type WebhookResponse = {
  status_code?: number | null;
  latency_ms?: number | null;
  error?: string | null;
  response_excerpt?: string | null;
};

export type WebhookTestResult = WebhookResponse & { ok?: boolean };

export type WebhookDelivery = {
  id: number | string;
  event_type: string;
  endpoint_url: string;
  status: string;
  attempts?: number | null;
  last_status_code?: number | null;
  last_latency_ms?: number | null;
  next_attempt_at?: string | null;
  created_at?: string | null;
  /** The next three fields may be missing in a list of deliveries. */
  event_id?: number | string | null;
  attempts_log?: (WebhookResponse & { attempt_no: number; created_at?: string | null })[] | null;
  event?: unknown;
};

type EndpointBody = Pick<WebhookEndpoint, 'url' | 'description' | 'events' | 'is_active'>;
/**
 * The secret can be absent at three levels: no response body, no field, or a null field. Code that
 * shows it has to check all of them.
 */
export type WithSecret = { secret?: string | null } | null | undefined;
type DeliveryFilters = { endpointId?: number; status?: string; kind?: string; page?: number; limit?: number };

const fetchMeta = async () => recordOf<WebhookMeta>(await apiRequest('webhooks/meta'), 'Unable to load the webhook events');

/**
 * The spread comes first, so the repaired fields replace the raw ones. A missing url becomes an
 * empty text and an `events` value that is not an array becomes an empty list, so later code can
 * call string and array methods without checks.
 */
const fetchEndpoints = async (): Promise<WebhookEndpoint[]> =>
  listOf<WebhookEndpoint>(await apiRequest('webhooks'), 'Unable to load webhooks').map((row) => ({
    ...row,
    url: row.url ?? '',
    events: Array.isArray(row.events) ? row.events : [],
    is_active: isOn(row.is_active),
    rotating: isOn(row.rotating),
  }));

/**
 * The defaults are filled in before the path is built, so `{}` and `{ page: 1, limit: 20 }` give
 * the same path and share one cache entry.
 */
const deliveriesPath = ({ endpointId, status, kind, page = 1, limit = 20 }: DeliveryFilters) =>
  withQuery('webhooks/deliveries', { endpoint_id: endpointId, status, kind, page, limit });

async function fetchDeliveries(path: string) {
  const response = await apiRequest<WebhookDelivery[]>(path);
  const rows = rowsOf(response.data);
  // Without a total in the metadata, the rows of this page are counted instead: 20 rows and no
  // metadata give a total of 20, even if more pages exist.
  return { rows, total: num(response.metadata?.total ?? rows.length) };
}

/**
 * The id is optional only because the query hook below accepts an undefined one. Its `enabled`
 * flag keeps the query from requesting a path that ends in "undefined".
 */
const fetchDelivery = async (id?: WebhookDelivery['id']) =>
  recordOf<WebhookDelivery>(await apiRequest(`webhooks/deliveries/${id}`), 'Unable to load the delivery');

/**
 * The payload is partial, so a caller can switch an endpoint on or off by sending `is_active`
 * alone.
 */
const updateEndpoint = ({ id, payload }: { id: number; payload: Partial<EndpointBody> }) =>
  sendWrite('PUT', `webhooks/${id}`, payload);
const deleteEndpoint = (id: number) => sendWrite('DELETE', `webhooks/${id}`);
const rotateSecret = ({ id, overlapHours }: { id: number; overlapHours: number }) =>
  sendWrite<WithSecret>('POST', `webhooks/${id}/rotate-secret`, { overlap_hours: overlapHours });
const redeliver = (id: WebhookDelivery['id']) => sendWrite('POST', `webhooks/deliveries/${id}/redeliver`, {});

/** If the endpoint fails the test, the response may have `status: false`, but still contain the result. */
async function testEndpoint(id: number): Promise<WebhookTestResult> {
  const response = await apiRequest<WebhookTestResult>(`webhooks/${id}/test`, { method: 'POST', body: {} });
  // A body with `ok` counts as a test result whatever the outer status says, so `{ status: false,
  // data: { ok: false, error: 'Timeout' } }` is returned and not thrown. `isRecord` has to run
  // first, because `in` throws on null and on plain values. A body without `ok` is left to
  // `recordOf`.
  return isRecord(response.data) && 'ok' in response.data ? response.data : recordOf(response, '');
}

export const useWebhookMetaQuery = () => useQuery({ queryKey: ['webhooks', 'meta'], queryFn: fetchMeta });
export const useWebhooksQuery = () => useQuery({ queryKey: ['webhooks', 'list'], queryFn: fetchEndpoints });

export function useWebhookDeliveriesQuery(filters: DeliveryFilters) {
  // The part after the question mark becomes the cache key, so each combination of filters and
  // page has its own entry. The key and the request come from the same path and cannot drift
  // apart.
  const path = deliveriesPath(filters);
  return useQuery({ queryKey: ['webhooks', 'deliveries', path.split('?')[1]], queryFn: () => fetchDeliveries(path) });
}

export const useWebhookDeliveryQuery = (id?: WebhookDelivery['id']) =>
  useQuery({ queryKey: ['webhooks', 'delivery', id], queryFn: () => fetchDelivery(id), enabled: id !== undefined });

/** The queries that a write invalidates. The response of a write is never cached, because it can contain a secret. */
const STALE = [['webhooks']];

export const endpointRecord = storedRecord({
  // A new endpoint starts active and subscribed to all events. The defaults replace only null and
  // undefined, so an existing endpoint with an empty `events` list or `is_active: false` keeps
  // those values.
  values: (endpoint?: WebhookEndpoint) => ({
    id: endpoint?.id,
    url: endpoint?.url ?? '',
    description: endpoint?.description ?? '',
    events: endpoint?.events ?? [ALL_EVENTS],
    is_active: endpoint?.is_active ?? true,
  }),
  // Only the editable fields are sent. The id is left out because an update carries it in the
  // path.
  payload: ({ url, description, events, is_active }): EndpointBody => ({
    url: url.trim(),
    description: description.trim(),
    events,
    is_active,
  }),
  // Fetches the whole list again and picks the row by id, which gives the same repaired fields as
  // the list query. If the row is gone, `find` hands undefined to `throwIfDeleted`.
  read: async (id) => throwIfDeleted((await fetchEndpoints()).find((row) => row.id === id)),
  create: (payload) => sendWrite<WithSecret>('POST', 'webhooks', payload),
  update: updateEndpoint,
  stale: STALE,
  errorText: errorText,
});

export const useUpdateWebhookMutation = () => useWriteWithErrorText(updateEndpoint, STALE, errorText);
export const useDeleteWebhookMutation = () => useWriteWithErrorText(deleteEndpoint, STALE, errorText);
export const useRotateWebhookSecretMutation = () => useWriteWithErrorText(rotateSecret, STALE, errorText);
export const useTestWebhookMutation = () => useWriteWithErrorText(testEndpoint, STALE, errorText);
export const useRedeliverMutation = () => useWriteWithErrorText(redeliver, STALE, errorText);
