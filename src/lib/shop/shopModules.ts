import { isRecord } from '../net/http';

export const MODULE_KEYS = [
  'passes',
  'checkin',
  'booking_resources',
  'price_bands',
  'recurring_billing',
  'booking_series',
  'waitlist',
  'tickets',
] as const;
export type BusinessModuleKey = (typeof MODULE_KEYS)[number];

export const isSwitchedOn = (value: unknown): boolean => value === true || value === 1 || value === '1' || value === 'true';

/** In the records of older shops, `modules` is a list of the active modules. */
export function isModuleOn(shop: { modules?: unknown } | null | undefined, key: string): boolean {
  const modules = shop?.modules;
  if (Array.isArray(modules)) return modules.includes(key);
  const entry = isRecord(modules) && modules[key];
  return isRecord(entry) && isSwitchedOn(entry.enabled);
}
