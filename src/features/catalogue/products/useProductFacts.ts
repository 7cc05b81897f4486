import { useModuleOn } from '@/core/shop/modules';
import { useMultivendorEnabled } from '@/core/shop/multivendor';
import { useShopType } from '@/core/shop/shopType';
import { useShopUsesStockModule } from '@/core/shop/stockTracking';

/** What about a shop decides which fields its products have. */
export const useProductFacts = () => ({
  usesStockModule: useShopUsesStockModule(),
  hasSellers: useMultivendorEnabled(),
  takesBookings: useShopType() === 'BOOKING',
  sellsPasses: useModuleOn('passes'),
});

export type ProductFacts = ReturnType<typeof useProductFacts>;
