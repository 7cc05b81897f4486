import { useModuleOn } from '@/core/shop/modules';
import { useMultivendorEnabled } from '@/core/shop/multivendor';
import { useShopType } from '@/core/shop/shopType';
import { useShopUsesStockModule, useStockTracked } from '@/core/shop/stockTracking';

/** Where the user types a product's stock. Services and downloads have no stock; a rental shop types its units in the form. */
function useStockPlace(): 'pages' | 'form' | 'none' {
  const isCounted = useStockTracked();
  const usesStockPages = useShopUsesStockModule() && isCounted;
  const isRental = useShopType() === 'RENTAL';
  if (usesStockPages) return 'pages';
  return isCounted || isRental ? 'form' : 'none';
}

/** The facts about a shop that decide which fields its products have. */
export const useProductFacts = () => ({
  stockPlace: useStockPlace(),
  hasSellers: useMultivendorEnabled(),
  takesBookings: useShopType() === 'BOOKING',
  sellsPasses: useModuleOn('passes'),
});

export type ProductFacts = ReturnType<typeof useProductFacts>;
