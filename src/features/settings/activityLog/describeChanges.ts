import { isRecord } from '@/lib/net/http';

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const isNothing = (value: unknown) => value === null || value === undefined || value === '';

function shown(value: unknown): string {
  if (isNothing(value)) return '—';
  return isObject(value) ? JSON.stringify(value) : String(value);
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

const arrow = (key: string, before: unknown, after: unknown) => `${key}: ${shown(before)} → ${shown(after)}`;

function fieldLine([key, value]: [string, unknown]): string {
  if (!isRecord(value) || !['from', 'old', 'to', 'new'].some((side) => side in value)) return `${key}: ${shown(value)}`;
  return arrow(key, 'from' in value ? value.from : value.old, 'to' in value ? value.to : value.new);
}

/** Returns one line per changed field. The back end stores changes in several formats. */
export function describeChanges(stored: unknown): string[] {
  const changes = typeof stored === 'string' ? parsed(stored) : stored;
  if (isNothing(changes)) return [];
  if (Array.isArray(changes)) return changes.map(shown);
  if (!isObject(changes)) return [shown(changes)];

  const { before, after } = changes;
  if (!isObject(before) || !isObject(after)) return Object.entries(changes).map(fieldLine);
  return [...new Set([...Object.keys(before), ...Object.keys(after)])]
    .filter((key) => shown(before[key]) !== shown(after[key]))
    .map((key) => arrow(key, before[key], after[key]));
}
