/*
 * Turns the id in the route into the page where the links of one product are edited, or into a
 * notice if there is no usable id. The gate stands around both results, so it applies before
 * either is shown.
 */
import { useLocalSearchParams } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/crossSell';
import { useProductCrossSellQuery } from './api';
import { CrossSellEditor } from './CrossSellEditor';
import { CrossSellGate } from './CrossSellGate';

export function ProductCrossSellScreen() {
  const t = useT();
  // An id such as "abc" gives a falsy value and leads to the notice. The key below remounts the
  // page for another id, so state of one product cannot carry over to the next.
  const productId = idParam(useLocalSearchParams().id);
  return (
    <CrossSellGate>
      {productId ? (
        <ProductLinks key={productId} productId={productId} />
      ) : (
        <ClosedPage
          icon="shopping-cart"
          title={t('crossSell.noProductTitle')}
          description={t('crossSell.noProductDescription')}
        />
      )}
    </CrossSellGate>
  );
}

function ProductLinks({ productId }: { productId: number }) {
  const t = useT();
  const locale = useLocale();
  // This query gives the title and the pull-to-refresh. The editor receives only the id.
  const { data: response, isRefetching, refetch } = useProductCrossSellQuery(productId);
  const name = response?.data.product?.product_name;
  // Serves as the title until the product name has loaded, or if the product has no name.
  const heading = getRouteText('/product-cross-sell', locale)?.label ?? 'Cross-sell';
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <SectionCard title={name ? t('crossSell.productTitle', { name }) : heading} subtitle={t('crossSell.productSubtitle')}>
        <CrossSellEditor productId={productId} />
      </SectionCard>
    </DashboardFrame>
  );
}
