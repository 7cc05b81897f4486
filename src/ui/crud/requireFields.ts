import type { FieldErrors } from './useCrudSubmit';

/** Marks what is missing or blank. 0 and false are answers, an empty list is none. */
export function requireFields(values: Record<string, unknown>, message: string): FieldErrors {
  const missing = Object.keys(values).filter((name) => String(values[name] ?? '').trim() === '');
  return Object.fromEntries(missing.map((name) => [name, message]));
}
