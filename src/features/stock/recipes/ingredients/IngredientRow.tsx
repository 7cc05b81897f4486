/*
 * Draws one ingredient as a menu row, with its stock, unit cost, recipe count and stock value,
 * plus a chip when stock is low or out. Press and menu handlers pass straight through to MenuRow
 * with the other props.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/stock/recipes';
import type { IngredientRecord } from '@/features/stock/recipeRecords';

export function IngredientRow(props: MenuRowProps<IngredientRecord>) {
  const t = useT();
  const locale = useLocale();
  const { name, unit, stock, cost_price, stock_value, used_in_recipes, is_low, is_out } = props.row;
  // Out is tested before low, so a row flagged as both is red. The same tone colours the icon and
  // decides whether the chip exists.
  const stockTone = is_out ? 'danger' : is_low ? 'warning' : undefined;
  // Null means that no cost is known and gets its own text. A cost of 0 is still formatted as an
  // amount.
  const cost = cost_price == null ? t('recipes.noCost') : t('recipes.unitCost', { cost: formatIdr(cost_price), unit });
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="coffee" tone={stockTone} />}
      title={name}
      lines={[
        joinWithDots(t('recipes.ingredient.stockLine', { stock: fmtNum(stock, locale, 0), unit }), cost),
        joinWithDots(
          t('recipes.ingredient.usedIn', { count: used_in_recipes ?? 0 }),
          stock_value != null && formatIdr(stock_value),
        ),
        stockTone && (
          <StatusChip key="alarm" tone={stockTone} label={t(is_out ? 'recipes.chip.outOfStock' : 'recipes.chip.lowStock')} />
        ),
      ]}
    />
  );
}
