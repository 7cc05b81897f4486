/*
 * Shows the tiers of one product on a page of its own, with the product id taken from the route.
 * `WholesaleGate` wraps both the editor and the notice for a missing product.
 */
import { useLocalSearchParams } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/catalogue/wholesale';
import { useProductTiersQuery } from './api';
import { WholesaleEditor } from './WholesaleEditor';
import { WholesaleClosed, WholesaleGate } from './WholesaleGate';

export function ProductWholesaleScreen() {
  const productId = idParam(useLocalSearchParams().id);
  // `ProductTiers` mounts only with a usable id, so its query is not started without one.
  return (
    <WholesaleGate>{productId ? <ProductTiers productId={productId} /> : <WholesaleClosed reason="noProduct" />}</WholesaleGate>
  );
}

function ProductTiers({ productId }: { productId: number }) {
  const t = useT();
  const locale = useLocale();
  // `WholesaleEditor` calls the same query hook with the same id and handles loading and errors
  // there. This call supplies the title and the refresh of the page; until a name arrives, the
  // route's label is the title.
  const { data: response, isRefetching, refetch } = useProductTiersQuery(productId);
  const name = response?.data.product_name;
  const pageTitle = getRouteText('/product-wholesale', locale)?.label ?? 'Wholesale tiers';
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <SectionCard title={name ? t('wholesale.productTitle', { name }) : pageTitle} subtitle={t('wholesale.productSubtitle')}>
        <WholesaleEditor productId={productId} />
      </SectionCard>
    </DashboardFrame>
  );
}
