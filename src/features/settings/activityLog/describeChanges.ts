/*
 * Turns the stored changes of a log entry into lines of text. JSON text is parsed first, then the
 * shape decides: a list, a single value, a pair of `before` and `after` objects, or one entry per
 * field.
 */
import { isRecord } from '@/lib/net/http';

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
/**
 * 0 and false are real values and do not count as nothing.
 */
const isNothing = (value: unknown) => value === null || value === undefined || value === '';

function valueText(value: unknown): string {
  if (isNothing(value)) return '—';
  return isObject(value) ? JSON.stringify(value) : String(value);
}

function parseOrKeep(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

const changeText = (key: string, before: unknown, after: unknown) => `${key}: ${valueText(before)} → ${valueText(after)}`;

function fieldLine([key, value]: [string, unknown]): string {
  // One of the four names is enough to make a pair: `{ from: 2 }` under "qty" gives "qty: 2 → —".
  if (!isRecord(value) || !['from', 'old', 'to', 'new'].some((side) => side in value)) return `${key}: ${valueText(value)}`;
  return changeText(key, 'from' in value ? value.from : value.old, 'to' in value ? value.to : value.new);
}

/** Returns one line per changed field. The back end stores changes in several formats. */
export function describeChanges(stored: unknown): string[] {
  const changes = typeof stored === 'string' ? parseOrKeep(stored) : stored;
  if (isNothing(changes)) return [];
  if (Array.isArray(changes)) return changes.map(valueText);
  if (!isObject(changes)) return [valueText(changes)];

  const { before, after } = changes;
  if (!isObject(before) || !isObject(after)) return Object.entries(changes).map(fieldLine);
  // Uses the keys of both sides, so added and removed fields appear too. Comparing the texts hides
  // a mere change of type, such as 5 to "5".
  return [...new Set([...Object.keys(before), ...Object.keys(after)])]
    .filter((key) => valueText(before[key]) !== valueText(after[key]))
    .map((key) => changeText(key, before[key], after[key]));
}
