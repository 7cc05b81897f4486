import { useQuery } from '@tanstack/react-query';
import { useT } from '@/core/i18n/translate';
import { CrudFieldHint } from '@/ui/fields/CrudField';
import '@/texts/catalogue/products';
import { VARIANTS_KEY } from './api';
import { fetchComponentVariants } from './productSearch';

/** Says next to the price of a product that its variants have their own prices. */
export function VariantPricesHint({ productId }: { productId: number }) {
  const t = useT();
  const { data } = useQuery({
    queryKey: [...VARIANTS_KEY, productId, 'prices'],
    queryFn: () => fetchComponentVariants(productId),
  });
  return !!data?.length && <CrudFieldHint>{t('products.variantPrices')}</CrudFieldHint>;
}
