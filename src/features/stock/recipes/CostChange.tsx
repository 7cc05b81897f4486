import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import '@/texts/stock/recipes';
import type { ApplyCostItem } from '../recipeRecords';
import { rupiahOrDash, skipKey } from './recipeTexts';

export const Warning = ({ children }: { children: string }) => (
  <Txt v="small" color={useUi().color.warning}>
    {children}
  </Txt>
);

/** Shows how a recipe would change the cost of its product, or why the cost stays the same. */
export function CostChange({ item }: { item: ApplyCostItem }) {
  const t = useT();
  if (item.action !== 'UPDATE') return <Warning>{t(skipKey(item.reason))}</Warning>;
  const [before, after] = [item.current_cost_price, item.new_cost_price].map(rupiahOrDash);
  return <Txt v="small">{t('recipes.apply.beforeAfter', { before, after })}</Txt>;
}
