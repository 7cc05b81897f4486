/*
 * Lets the user search products or ingredients for an order and passes the chosen one to the
 * parent. The switch decides which kind the search asks for, and `describe` turns a result into
 * the row that the shared search list shows. Ticks come from the parent's ids, so a choice is not
 * remembered here.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { ProductKindSwitch } from '@/features/catalogue/products/ProductKindSwitch';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { type PickerRow, SearchPicker } from '@/ui/SearchPicker';
import '@/texts/catalogue/productPickers';
import { poProductSearch } from '../api';
import type { PoProductRow } from '../records';
import { readCost } from './lines';

type Props = {
  onSelect: (product: PoProductRow) => void;
  /** Products that are listed with a tick. The user can choose them again, because each variant needs its own line. */
  pickedIds: readonly number[];
};

export function PoProductPicker({ onSelect, pickedIds }: Props) {
  const t = useT();
  const [ingredient, setIngredient] = useState(false);

  function describe({ id, product_name, sku, barcode, cost_price, ingredient_unit: unit }: PoProductRow): PickerRow {
    const price = readCost(cost_price);
    // Compared with null and not tested for truth, so a price of 0 is still formatted.
    const cost = price === null ? undefined : formatIdr(price);
    // The unit is added if both a cost and a unit are known. Otherwise the figure is the plain
    // cost or nothing.
    return {
      key: id,
      title: product_name,
      subtitle: joinWithDots(sku, barcode) || t('stockAdj.noSku'),
      figure: cost && unit ? t('ingredientMode.perUnit', { cost, unit }) : cost,
      picked: pickedIds.includes(id),
      codes: [barcode, sku],
    };
  }

  return (
    <>
      <ProductKindSwitch ingredient={ingredient} onChange={setIngredient} />
      <SearchPicker
        staysAboveKeyboard
        search={(term) => poProductSearch(term, ingredient)}
        describe={describe}
        onSelect={onSelect}
        scanLabel={t('productPicker.scan')}
        placeholder={t(ingredient ? 'ingredientMode.searchPlaceholder' : 'stockAdj.productSearchPlaceholder')}
      />
    </>
  );
}
