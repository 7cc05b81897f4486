import { useT } from '@/core/i18n/translate';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { type PickerRow, SearchPicker } from '@/ui/SearchPicker';
import { pricesOf } from './productPrices';
import '@/texts/catalogue/productPickers';
import { type ProductSearchResult, productSearch } from './productSearch';

type Props = {
  onSelect: (product: ProductSearchResult) => void;
  /** Products that are never listed. */
  excludeIds?: readonly number[];
  /** Products that are listed with a tick and cannot be chosen again. */
  pickedIds?: readonly number[];
  placeholder?: string;
  disabled?: boolean;
};

/** Searches the products of the shop, including inactive ones, and shows their prices. */
export function ProductSearchPicker({ excludeIds = [], pickedIds = [], placeholder, ...picker }: Props) {
  const t = useT();

  function describe({ id, product_name, sku, price, discount_price, status }: ProductSearchResult): PickerRow {
    const figure = formatIdr(pricesOf({ price, discount_price }).regularPrice);
    const notes = joinWithDots(sku, Number(status ?? 1) === 0 && t('productPicker.inactive'));
    const picked = pickedIds.includes(id);
    return { key: id, title: product_name, subtitle: notes || figure, figure, picked, disabled: picked, codes: [sku] };
  }

  return (
    <SearchPicker
      {...picker}
      search={productSearch}
      describe={describe}
      exclude={({ id }) => excludeIds.includes(id)}
      placeholder={placeholder ?? t('productPicker.placeholder')}
    />
  );
}
