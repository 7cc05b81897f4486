import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { refreshCatalog } from '@/pos/goods/catalogCache';

/** Stands where the products would, when the till has never had them and cannot get them. */
export const CatalogFailed = () => (
  <EmptyState
    icon="wifi-off"
    title="Could not load products"
    subtitle="Please check your connection and try again."
    action={<Button label="Try again" onPress={refreshCatalog} />}
  />
);
