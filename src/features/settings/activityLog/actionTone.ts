/*
 * Derives the colour, the filter group and the readable title of a log entry from its free-text
 * action. The filter chips compare colours, not words, so a change to `TONES` also changes which
 * entries a chip shows.
 */
import { matching } from '@/lib/text/search';
import type { StatusTone } from '@/ui/bento/StatusChip';
import type { AuditLogEntry } from './api';

/**
 * The order matters: "update_address" contains "add" and becomes 'success' before the line with
 * "update" is tried.
 */
const TONES: [RegExp, StatusTone][] = [
  [/delete|remove|cancel|refund|void/i, 'danger'],
  [/create|add|insert/i, 'success'],
  [/update|edit|change/i, 'lavender'],
  [/login|logout|auth/i, 'warning'],
];

/** The back end uses free text for actions. The first line of `TONES` that matches the action decides the colour. */
export const actionTone = (action: AuditLogEntry['action']): StatusTone =>
  TONES.find(([pattern]) => pattern.test(action ?? ''))?.[1] ?? 'neutral';

export const ACTION_FILTERS = ['all', 'create', 'update', 'delete'] as const;
export type ActionFilter = (typeof ACTION_FILTERS)[number];

/**
 * "cancel_order" is 'danger' and so appears under `delete`. Entries with the tones 'warning' and
 * 'neutral' appear under `all` alone.
 */
const FILTER_TONES = { create: 'success', update: 'lavender', delete: 'danger' };

export const findEntries = (entries: AuditLogEntry[], search: string, filter: ActionFilter) =>
  matching(entries, search, (entry) => [
    entry.summary,
    entry.actor_name,
    entry.action,
    entry.resource,
    String(entry.resource_id ?? ''),
  ]).filter((entry) => filter === 'all' || actionTone(entry.action) === FILTER_TONES[filter]);

/** Turns "product_variant" into "Product Variant". */
export const titleForm = (code: string | null | undefined): string =>
  code ? code.replace(/[_-]+/g, ' ').replace(/(^|\s)\S/g, (first) => first.toUpperCase()) : '-';
