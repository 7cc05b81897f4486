import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { refreshCatalog } from '@/pos/goods/catalogCache';

/** Shown instead of the products if the device has no stored products and cannot load them from the back end. */
export const CatalogFailed = () => (
  <EmptyState
    icon="wifi-off"
    title="Could not load products"
    subtitle="Please check your connection and try again."
    action={<Button label="Try again" onPress={refreshCatalog} />}
  />
);
