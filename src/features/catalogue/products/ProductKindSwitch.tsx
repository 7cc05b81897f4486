import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useShopType } from '@/core/shop/shopType';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/catalogue/productPickers';

/** Whether the user can choose ingredients. Only food and drink shops have ingredients, and cashiers do not see them. */
export function useIngredientModeAvailable(): boolean {
  const sellsFood = useShopType() === 'FNB';
  return !useIsCashier() && sellsFood;
}

export function ProductKindSwitch({ ingredient, onChange }: { ingredient: boolean; onChange: (ingredient: boolean) => void }) {
  const t = useT();
  if (!useIngredientModeAvailable()) return null;
  const tabs = [
    { key: false, label: t('ingredientMode.products') },
    { key: true, label: t('ingredientMode.ingredients') },
  ];
  return <ChipTabs options={tabs} value={ingredient} onChange={onChange} />;
}
