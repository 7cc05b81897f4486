import { catalogEntries } from '@/pos/goods/catalogCache';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';

/** Removes the catalogues of all shops from memory. The catalogues that are stored on the device stay. */
export function clearCatalogMemory() {
  catalogEntries.clear();
  usePosCatalogStore.getState().resetCatalogMeta();
}
