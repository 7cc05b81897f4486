import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { r18Call } from '@/core/api/r18Call';
import { useAuthStore } from '@/core/session/authStore';
import { modulesFromRows, type ShopModuleRow, type ShopModules, withModuleRow } from '@/core/shop/moduleRows';
import { isRecord, type JsonRecord } from '@/lib/net/http';

export const SHOP_MODULES_KEY = ['shop-modules'];

export const normalizeRow = (raw: JsonRecord): ShopModuleRow => ({
  key: String(raw.key),
  requires: Array.isArray(raw.requires) ? raw.requires.map(String) : [],
  shop_types: Array.isArray(raw.shop_types) ? raw.shop_types.map((type) => String(type).toUpperCase()) : null,
  available: Boolean(raw.available),
  enabled: Boolean(raw.enabled),
  on: Boolean(raw.on ?? raw.enabled),
  settings: isRecord(raw.settings) ? raw.settings : {},
  updated_at: raw.updated_at == null ? null : String(raw.updated_at),
});

const signedInShopId = () => useAuthStore.getState().shop?.id;

/** Updates the modules in the session, where menus and pages read them. */
export function syncSession(changeModules: (modules: unknown) => ShopModules, shopId = signedInShopId()) {
  const { shop, patchSession } = useAuthStore.getState();
  // Another shop may have signed in since the request.
  if (shop && shop.id === shopId) patchSession({ shop: { ...shop, modules: changeModules(shop.modules) } }, true);
}

export async function fetchShopModules({ signal }: { signal?: AbortSignal } = {}): Promise<ShopModuleRow[]> {
  const shopId = signedInShopId();
  const { data } = await r18Call('shop-modules');
  const rows = (Array.isArray(data) ? data : []).filter((raw) => typeof raw?.key === 'string').map(normalizeRow);
  if (rows.length > 0 && !signal?.aborted) syncSession(() => modulesFromRows(rows), shopId);
  return rows;
}

export const useShopModulesQuery = (enabled = true) =>
  useQuery({ queryKey: SHOP_MODULES_KEY, queryFn: fetchShopModules, enabled });

type ModuleChange = { key: string; enabled: boolean; settings?: JsonRecord };

export function useSetModuleMutation() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async ({ key, enabled, settings }: ModuleChange) => {
      const shopId = signedInShopId();
      const { data } = await r18Call(`shop-modules/${encodeURIComponent(key)}`, 'PUT', { enabled, settings });
      const row = normalizeRow(isRecord(data) ? { key, ...data } : { key, enabled });
      if (shopId !== signedInShopId()) return row;
      // Cancel a running read, because its response may be older than this change.
      await cache.cancelQueries({ queryKey: SHOP_MODULES_KEY });
      cache.setQueryData<ShopModuleRow[]>(SHOP_MODULES_KEY, (rows) => rows?.map((old) => (old.key === row.key ? row : old)));
      syncSession((modules) => withModuleRow(modules, row), shopId);
      return row;
    },
  });
}
