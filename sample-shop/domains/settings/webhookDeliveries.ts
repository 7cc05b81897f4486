/*
 * Simulates webhook deliveries and stores them as if an endpoint had answered. The URL alone
 * decides the result, from which `deliver` works out the attempts and the status, updates the
 * failure count of the endpoint and adds the delivery row. The statistics are counted from those
 * rows.
 */
import { hoursAgo } from '../../data/times';
import type { Row, Store } from '../../store';

type Sent = { type: string; data: object };

/** No address is ever contacted. An address that contains "down" or "gagal" fails, and all others succeed. */
export function simulatedResponse(url: string) {
  // The latency also comes from the URL, so the same address gives the same answer: 30 characters
  // give 120 ms, or 1230 ms on failure.
  const ok = !/down|gagal/i.test(url);
  return ok
    ? { ok, status_code: 200, latency_ms: 90 + url.length, error: null, response_excerpt: '{"received":true}' }
    : {
        ok,
        status_code: 503,
        latency_ms: 1200 + url.length,
        error: 'Endpoint menjawab HTTP 503',
        response_excerpt: 'Service Unavailable',
      };
}

const MAX_ATTEMPTS = 7;

/** Records a delivery that started `hours` hours ago. */
export function deliver(store: Store, endpoint: Row, kind: string, event: Sent & { id?: string }, hours = 0): Row {
  const { ok, ...response } = simulatedResponse(endpoint.url);
  // Assumes one attempt an hour since the start. A failing event from 3 hours ago has had 4
  // attempts and is pending; from 6 hours on it has had 7 and is dead.
  const hourlyAttempts = Math.min(MAX_ATTEMPTS, hours + 1);
  const attempts = ok || kind === 'test' ? 1 : hourlyAttempts;
  // A failed test is dead after its single attempt, since tests are not retried.
  const status = ok ? 'succeeded' : kind === 'test' || attempts === MAX_ATTEMPTS ? 'dead' : 'pending';
  const created_at = hoursAgo(hours);
  // A redelivered event brings its own id, so its deliveries can be recognised as the same event.
  const event_id = event.id ?? `evt_${String(store.rows('webhook-deliveries').length + 1).padStart(8, '0')}`;
  // The count goes up by one for each failed delivery, however many attempts it had.
  store.change(
    endpoint,
    ok ? { consecutive_failures: 0, last_success_at: created_at } : { consecutive_failures: endpoint.consecutive_failures + 1 },
  );
  return store.add('webhook-deliveries', {
    shop_id: endpoint.shop_id,
    endpoint_id: endpoint.id,
    endpoint_url: endpoint.url,
    kind,
    status,
    attempts,
    last_status_code: response.status_code,
    last_latency_ms: response.latency_ms,
    next_attempt_at: status === 'pending' ? hoursAgo(-1) : null,
    created_at,
    event_id,
    event_type: event.type,
    event: { id: event_id, created_at, ...event },
    attempts_log: Array.from({ length: attempts }, (_, i) => ({
      attempt_no: i + 1,
      ...response,
      created_at: hoursAgo(hours - i),
    })),
  });
}

export function statsOf(store: Store, endpoint: Row) {
  const since = hoursAgo(24);
  const count = (status: string, from = '') =>
    store.where('webhook-deliveries', 'endpoint_id', endpoint.id).filter((row) => row.status === status && row.created_at > from)
      .length;
  // Pending deliveries are counted whatever their age, the other two only for the last 24 hours.
  return { succeeded_24h: count('succeeded', since), failed_24h: count('dead', since), pending: count('pending') };
}
