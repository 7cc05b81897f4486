import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { refreshCatalog } from '@/pos/goods/catalogCache';

/** Shown instead of the products if none are stored and they cannot be read. */
export const CatalogFailed = () => (
  <EmptyState
    icon="wifi-off"
    title="Could not load products"
    subtitle="Please check your connection and try again."
    action={<Button label="Try again" onPress={refreshCatalog} />}
  />
);
