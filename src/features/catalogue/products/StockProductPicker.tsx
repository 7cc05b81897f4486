import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatQty, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { type PickerRow, SearchPicker } from '@/ui/SearchPicker';
import '@/texts/catalogue/productPickers';
import { ProductKindSwitch } from './ProductKindSwitch';
import { type StockSearchProduct, stockProductSearch } from './productSearch';

type Props = {
  onSelect: (product: StockSearchProduct) => void;
  /** Products that are listed with a tick. If the user presses one of them, `onSelect` is called again. */
  selectedIds?: readonly number[];
  autoFocus?: boolean;
  initialIngredient?: boolean;
};

/** Finds a product or ingredient by name or scanned code, for forms about its stock. */
export function StockProductPicker({ selectedIds = [], initialIngredient = false, ...picker }: Props) {
  const t = useT();
  const locale = useLocale();
  const [ingredient, setIngredient] = useState(initialIngredient);

  function describe({ id, product_name, sku, barcode, stock, stock_mode, ingredient_unit }: StockSearchProduct): PickerRow {
    const stockText = withUnit(t('stockAdj.stockShort', { qty: formatQty(stock, locale) }), ingredient_unit);
    return {
      key: id,
      title: product_name,
      subtitle: joinWithDots(sku, barcode) || t('stockAdj.noSku'),
      figure: stock_mode?.toUpperCase() === 'BRANCH' ? undefined : stockText,
      picked: selectedIds.includes(id),
      codes: [barcode, sku],
    };
  }

  return (
    <View style={styles.picker}>
      <ProductKindSwitch ingredient={ingredient} onChange={setIngredient} />
      <SearchPicker
        {...picker}
        staysAboveKeyboard
        search={(term) => stockProductSearch(term, ingredient)}
        describe={describe}
        scanLabel={t('productPicker.scan')}
        placeholder={t(ingredient ? 'ingredientMode.searchPlaceholder' : 'stockAdj.productSearchPlaceholder')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ picker: { gap: 8 } });
