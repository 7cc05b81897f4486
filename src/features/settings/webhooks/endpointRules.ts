/*
 * Derives what can be said about a webhook endpoint from its stored fields: its health, its title,
 * whether the quota is used up, and how its events are grouped and selected. These are pure
 * functions that keep no state and return new values, so a screen can call them on every render.
 */
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { ALL_EVENTS, type WebhookEndpoint, type WebhookEvent, type WebhookMeta } from './api';

const wasSwitchedOff = (endpoint: WebhookEndpoint) => endpoint.disabled_reason === 'auto_failures';

export const isFailing = (endpoint: WebhookEndpoint): boolean =>
  wasSwitchedOff(endpoint) || (endpoint.is_active && num(endpoint.consecutive_failures) > 0);

/**
 * The first match wins, so the order matters. An endpoint that was switched off after failures can
 * also be inactive, so the reason is checked before `is_active`. A rotating endpoint with 2
 * failures shows "rotating", although `isFailing` is true for it.
 */
export function endpointHealth(endpoint: WebhookEndpoint) {
  if (wasSwitchedOff(endpoint)) return { key: 'webhooks.health.autoDisabled', tone: 'danger' } as const;
  if (!endpoint.is_active) return { key: 'webhooks.health.disabled', tone: 'neutral' } as const;
  if (endpoint.rotating) return { key: 'webhooks.health.rotating', tone: 'info' } as const;
  if (isFailing(endpoint)) return { key: 'webhooks.health.failing', tone: 'warning' } as const;
  return { key: 'webhooks.health.healthy', tone: 'success' } as const;
}

export function hostOf(url: string): string {
  try {
    // `host` keeps a port that is not the default, as in "a.test:8443". It is empty for addresses
    // such as "mailto:x", and then the whole text is shown.
    return new URL(url).host || url;
  } catch {
    return url;
  }
}

export const endpointTitle = ({ description, url }: WebhookEndpoint): string => description?.trim() || hostOf(url);

/**
 * A missing or null limit means that there is no quota. With a limit of 5, a count of 4 leaves
 * room and a count of 5 does not.
 */
export const isQuotaReached = (meta?: WebhookMeta): boolean =>
  meta?.endpoint_limit != null && num(meta.endpoint_count) >= num(meta.endpoint_limit);

/** Groups the events, in the order in which the groups first appear. */
export function groupEvents(meta?: WebhookMeta): [group: string, events: WebhookEvent[]][] {
  const groups = new Map<string, WebhookEvent[]>();
  for (const event of rowsOf(meta?.events)) groups.set(event.group, [...(groups.get(event.group) ?? []), event]);
  return [...groups];
}

/** Returns the selection after a press on a row. If "all" was selected, pressing an event selects only that event. */
export function pressEvent(selected: string[], type: string): string[] {
  const hasAll = selected.includes(ALL_EVENTS);
  if (type === ALL_EVENTS) return hasAll ? [] : [ALL_EVENTS];
  if (hasAll) return [type];
  return selected.includes(type) ? selected.filter((each) => each !== type) : [...selected, type];
}
