import { useQuery } from '@tanstack/react-query';
import { useT } from '@/core/i18n/translate';
import { CrudFieldHint } from '@/ui/fields/CrudField';
import '@/texts/catalogue/products';
import { VARIANT_TABLES } from './api';
import { fetchComponentVariants } from './productSearch';

/** A hint for the price field of a product: some of its variants have their own prices. */
export function VariantPricesHint({ productId }: { productId: number }) {
  const t = useT();
  const { data } = useQuery({
    queryKey: [...VARIANT_TABLES, productId, 'prices'],
    queryFn: () => fetchComponentVariants(productId),
  });
  return !!data?.length && <CrudFieldHint>{t('products.variantPrices')}</CrudFieldHint>;
}
