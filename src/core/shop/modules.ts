import { useAuthStore } from '@/core/session/authStore';
import { isRecord, type JsonRecord } from '@/lib/net/http';
import { type BusinessModuleKey, isModuleOn } from '@/lib/shop/shopModules';

export const useModuleOn = (key: BusinessModuleKey): boolean => useAuthStore((state) => isModuleOn(state.shop, key));

const NO_SETTINGS: JsonRecord = {};

export function moduleSettings(shop: { modules?: unknown } | null | undefined, key: BusinessModuleKey): JsonRecord {
  const entry = isRecord(shop?.modules) && shop.modules[key];
  return isRecord(entry) && isRecord(entry.settings) ? entry.settings : NO_SETTINGS;
}
