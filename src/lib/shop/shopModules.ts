import { isRecord } from '../net/http';

/** The optional parts of the business that a shop switches on, in the order in which they are offered. */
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

/** A switch of the shop's record. The back end writes it in four ways. */
export const isSwitchedOn = (value: unknown): boolean => value === true || value === 1 || value === '1' || value === 'true';

/** Older shops carry a plain list of what is on, the others a map with an entry a module. */
export function isModuleOn(shop: { modules?: unknown } | null | undefined, key: string): boolean {
  const modules = shop?.modules;
  if (Array.isArray(modules)) return modules.includes(key);
  const entry = isRecord(modules) && modules[key];
  return isRecord(entry) && isSwitchedOn(entry.enabled);
}
