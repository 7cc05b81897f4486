import { catalogEntries } from '@/pos/goods/catalogCache';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';

/** The till keeps every shop's catalogue for as long as it runs. What is stored on the device stays. */
export function clearCatalogMemory() {
  catalogEntries.clear();
  usePosCatalogStore.getState().resetCatalogMeta();
}
