import { useModuleOn } from '@/core/shop/modules';
import { useMultivendorEnabled } from '@/core/shop/multivendor';
import { useShopType } from '@/core/shop/shopType';
import { useShopUsesStockModule, useStockTracked } from '@/core/shop/stockTracking';

/** Where a product's stock is typed. Services and downloads have none to type; whoever rents out counts the units in the form. */
function useStockPlace(): 'pages' | 'form' | 'none' {
  const isCounted = useStockTracked();
  const isRental = useShopType() === 'RENTAL';
  if (useShopUsesStockModule()) return 'pages';
  return isCounted || isRental ? 'form' : 'none';
}

/** What about a shop decides which fields its products have. */
export const useProductFacts = () => ({
  stockPlace: useStockPlace(),
  hasSellers: useMultivendorEnabled(),
  takesBookings: useShopType() === 'BOOKING',
  sellsPasses: useModuleOn('passes'),
});

export type ProductFacts = ReturnType<typeof useProductFacts>;
