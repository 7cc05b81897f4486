import { catalogEntries } from '@/pos/goods/catalogCache';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';

/** Forgets the catalogues of all shops in memory. The catalogues that are stored on the device stay. */
export function clearCatalogMemory() {
  catalogEntries.clear();
  usePosCatalogStore.getState().resetCatalogMeta();
}
