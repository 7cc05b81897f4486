import { useModuleOn } from '@/core/shop/modules';
import { useMultivendorEnabled } from '@/core/shop/multivendor';
import { useShopType } from '@/core/shop/shopType';
import { useShopUsesStockModule, useStockTracked } from '@/core/shop/stockTracking';

/** Returns where the user changes a product's stock: on the stock pages, in the product form, or nowhere. */
function useStockPlace(): 'pages' | 'form' | 'none' {
  const tracksStock = useStockTracked();
  const usesStockPages = useShopUsesStockModule() && tracksStock;
  const isRental = useShopType() === 'RENTAL';
  if (usesStockPages) return 'pages';
  return tracksStock || isRental ? 'form' : 'none';
}

/** Returns the facts about the shop that decide which fields its products have. */
export const useProductFacts = () => ({
  stockPlace: useStockPlace(),
  hasSellers: useMultivendorEnabled(),
  takesBookings: useShopType() === 'BOOKING',
  sellsPasses: useModuleOn('passes'),
});

export type ProductFacts = ReturnType<typeof useProductFacts>;
