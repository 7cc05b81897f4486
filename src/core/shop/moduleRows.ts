import { isRecord, type JsonRecord } from '@/lib/net/http';

/** A business module of the shop, such as passes. */
export type ShopModuleRow = {
  key: string;
  /** Modules that must be switched on before this module. */
  requires: string[];
  /** The types of shop that may use the module, in capitals. Null means all types. */
  shop_types: string[] | null;
  /** False if the module is announced, but cannot be used yet. */
  available: boolean;
  /** Whether the shop has switched the module on. */
  enabled: boolean;
  /** Whether the module and all modules that it requires are enabled. */
  on: boolean;
  settings: JsonRecord;
  updated_at?: string | null;
};

/** The modules in the shop's record. */
export type ShopModules = Record<string, { enabled: boolean; settings: JsonRecord }>;

/** Returns 'editable', or the reason why the user cannot switch on the module. */
export function moduleSwitchState(
  row: ShopModuleRow,
  { shopType, rows }: { shopType?: string | null; rows: ShopModuleRow[] },
): 'editable' | 'soon' | 'shop_type' | 'needs' {
  // An enabled module stays editable, so that the user can switch it off.
  if (row.enabled) return 'editable';
  if (!row.available) return 'soon';
  if (row.shop_types && !row.shop_types.includes((shopType ?? '').toUpperCase())) return 'shop_type';
  const isOn = (key: string) => rows.some((other) => other.key === key && other.on);
  return row.requires.every(isOn) ? 'editable' : 'needs';
}

/** Returns the enabled modules that need this module. They must be switched off before this module. */
export const enabledDependents = (key: string, rows: ShopModuleRow[]): ShopModuleRow[] =>
  rows.filter((row) => row.enabled && row.requires.includes(key));

/** Returns the shop's modules with one module changed. Drops `modules` if it has the older form, a list of keys. */
export const withModuleRow = (modules: unknown, row: ShopModuleRow): ShopModules => ({
  ...(isRecord(modules) && (modules as ShopModules)),
  [row.key]: { enabled: row.enabled, settings: row.settings },
});

export const modulesFromRows = (rows: ShopModuleRow[]): ShopModules => rows.reduce<ShopModules>(withModuleRow, {});
