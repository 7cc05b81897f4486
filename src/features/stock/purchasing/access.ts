import { useIsCashier } from '@/core/shop/roles';
import { useStockTracked } from '@/core/shop/stockTracking';

export function usePurchaseOrdersVisible(): boolean {
  const isCashier = useIsCashier();
  return useStockTracked() && !isCashier;
}
