import { isRecord, type JsonRecord } from '@/lib/net/http';

/** A module as the page that switches modules loads it. */
export type ShopModuleRow = {
  key: string;
  /** Modules that must be on first. */
  requires: string[];
  /** The types of shop that may have it, in capitals; null for all. */
  shop_types: string[] | null;
  /** Offered at all. */
  available: boolean;
  /** The shop has switched it on. */
  enabled: boolean;
  /** In effect. */
  on: boolean;
  settings: JsonRecord;
  updated_at?: string | null;
};

/** The modules as the shop's record holds them. */
export type ShopModules = Record<string, { enabled: boolean; settings: JsonRecord }>;

/** Whether a module may be switched, or why not: announced only, not for this type of shop, or in need of others. */
export function moduleSwitchState(
  row: ShopModuleRow,
  { shopType, rows }: { shopType?: string | null; rows: ShopModuleRow[] },
): 'editable' | 'soon' | 'shop_type' | 'needs' {
  // What is on can always be switched off.
  if (row.enabled) return 'editable';
  if (!row.available) return 'soon';
  if (row.shop_types && !row.shop_types.includes((shopType ?? '').toUpperCase())) return 'shop_type';
  const isOn = (key: string) => rows.some((other) => other.key === key && other.on);
  return row.requires.every(isOn) ? 'editable' : 'needs';
}

/** The modules that stand in the way of switching one off. */
export const enabledDependents = (key: string, rows: ShopModuleRow[]): ShopModuleRow[] =>
  rows.filter((row) => row.enabled && row.requires.includes(key));

/** The shop's modules after a change of one. The older form, a list of keys, is left behind. */
export const withModuleRow = (modules: unknown, row: ShopModuleRow): ShopModules => ({
  ...(isRecord(modules) && (modules as ShopModules)),
  [row.key]: { enabled: row.enabled, settings: row.settings },
});

export const modulesFromRows = (rows: ShopModuleRow[]): ShopModules => rows.reduce<ShopModules>(withModuleRow, {});
