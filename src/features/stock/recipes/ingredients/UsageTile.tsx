/*
 * Shows where an ingredient is used: the recipes with their quantity per batch, its last purchase,
 * and buttons for the stock actions. The recipe list comes from the editor, while the purchase is
 * fetched here. The buttons lead away from an open form, so they first wait for onLeave, which
 * settles any edits.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { usePurchaseOrdersVisible } from '@/features/stock/purchasing/access';
import { useLastPurchaseQuery } from '@/features/stock/purchasing/api';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { FormButton } from '@/ui/crud/PageActions';
import { FieldRow } from '@/ui/fields/FieldRow';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/recipes';
import type { RecipeUse } from '@/features/stock/recipeRecords';
import { useStockActions } from './useStockActions';

/**
 * The unit is the one now chosen in the form, and it labels both quantities and purchase cost.
 * onLeave resolves to true when the sheet may be left.
 */
type Props = { id: number; unit: string; uses: RecipeUse[]; onLeave: () => Promise<boolean> };

export function UsageTile({ id, unit, uses, onLeave }: Props) {
  const t = useT();
  const locale = useLocale();
  // The hook returns a function from ingredient id to actions. It is called once per render, as
  // hooks require, and the id is applied afterwards.
  const actions = useStockActions()(id);
  const { data: lastPurchase, isLoading, error } = useLastPurchaseQuery(id, usePurchaseOrdersVisible());
  // A known purchase wins even if a later fetch failed. Without one, an error reads as "unknown"
  // and not as "no purchase", which would be a false statement. During loading a skeleton covers
  // this text.
  const lastPurchaseText = lastPurchase
    ? t('ingredientActions.lastPurchaseLine', {
        cost: formatIdr(lastPurchase.unit_cost),
        unit,
        supplier: lastPurchase.supplier_name || '-',
        po: lastPurchase.po_number || '-',
      })
    : t(error ? 'ingredientActions.purchaseUnknown' : 'ingredientActions.noPurchase');

  return (
    <FormTile title={t('recipes.ingredient.tileUsage')}>
      {uses.length > 0 && (
        <View>
          <Txt v="smallBold">{t('recipes.ingredient.usedInTitle')}</Txt>
          {uses.map(({ recipe_id, name, qty_per_batch }) => (
            <Txt key={recipe_id} v="small">
              {joinWithDots(name, qty_per_batch != null && withUnit(fmtNum(qty_per_batch, locale), unit))}
            </Txt>
          ))}
        </View>
      )}
      <View>
        <Txt v="smallBold">{t('ingredientActions.lastPurchase')}</Txt>
        {isLoading ? <Skeleton width={200} height={16} /> : <Txt v="small">{lastPurchaseText}</Txt>}
      </View>
      <FieldRow>
        {actions.map(({ key, label, onPress }) => (
          <FormButton
            key={key}
            block
            size="sm"
            variant="soft"
            label={label}
            onPress={async () => {
              // On false the action is dropped and the user stays in the sheet.
              if (await onLeave()) onPress();
            }}
          />
        ))}
      </FieldRow>
    </FormTile>
  );
}
