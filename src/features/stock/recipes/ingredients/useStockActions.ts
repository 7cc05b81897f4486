import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { usePurchaseOrdersVisible } from '@/features/stock/purchasing/access';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import '@/texts/stock/recipes';

export function useStockActions(): (id: number) => CrudAction[] {
  const t = useT();
  const router = useRouter();
  const canOrder = usePurchaseOrdersVisible();
  return (id) => {
    const openPage = (path: string) => () => router.push(`${path}?ingredient_id=${id}`);
    const adjust: CrudAction = {
      key: 'adjust',
      icon: 'sliders',
      label: t('ingredientActions.adjust'),
      onPress: openPage('/stock-adjustments'),
    };
    const order: CrudAction = {
      key: 'po',
      icon: 'truck',
      label: t('ingredientActions.createPo'),
      onPress: openPage('/purchase-order-form'),
    };
    return canOrder ? [adjust, order] : [adjust];
  };
}
