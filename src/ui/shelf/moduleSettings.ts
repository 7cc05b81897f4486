import { useAuthStore } from '@/core/session/authStore';
import { isRecord, type JsonRecord } from '@/lib/net/http';
import type { BusinessModuleKey } from '@/lib/shop/shopModules';

/** One and the same, so that a hook does not draw its page anew. */
const NONE: JsonRecord = {};

/** What a shop has set for one of its modules. The older list of modules that are on holds no settings. */
export function moduleSettings(shop: { modules?: unknown } | null | undefined, key: BusinessModuleKey): JsonRecord {
  const entry = isRecord(shop?.modules) && shop.modules[key];
  return isRecord(entry) && isRecord(entry.settings) ? entry.settings : NONE;
}

export const useModuleSettings = (key: BusinessModuleKey): JsonRecord => useAuthStore((state) => moduleSettings(state.shop, key));
