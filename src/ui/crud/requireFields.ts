import type { FieldErrors } from './useCrudSubmit';

/** Marks what is missing or blank. 0 and false are answers, an empty list is none. */
export function requireFields(values: Record<string, unknown>, message: string): FieldErrors {
  const missing = Object.keys(values).filter((name) => String(values[name] ?? '').trim() === '');
  return Object.fromEntries(missing.map((name) => [name, message]));
}

/** For checks that are plain rules, and so name the key of a text for each field. */
export const errorsInWords = (keys: Record<string, string>, t: (key: string) => string): FieldErrors =>
  Object.fromEntries(Object.entries(keys).map(([field, key]) => [field, t(key)]));
