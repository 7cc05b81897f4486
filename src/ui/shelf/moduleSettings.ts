import { useAuthStore } from '@/core/session/authStore';
import { isRecord, type JsonRecord } from '@/lib/net/http';
import type { BusinessModuleKey } from '@/lib/shop/shopModules';

/** Always the same object, because a new object would re-render the page. */
const NO_SETTINGS: JsonRecord = {};

/** In the records of older shops, `modules` is a list without settings. */
export function moduleSettings(shop: { modules?: unknown } | null | undefined, key: BusinessModuleKey): JsonRecord {
  const entry = isRecord(shop?.modules) && shop.modules[key];
  return isRecord(entry) && isRecord(entry.settings) ? entry.settings : NO_SETTINGS;
}

export const useModuleSettings = (key: BusinessModuleKey): JsonRecord => useAuthStore((state) => moduleSettings(state.shop, key));
