/*
 * Draws one page of the overview from a query and a page number that the parent owns; a press on
 * the pager goes back to the parent through onPage. Loading, error, empty and filled states are
 * tested separately, so a failed refetch can show its error above the rows it already had. A press
 * on a row and a pick in the search both lead to the same product route, with the id in the URL.
 * The refresh line reports its result as a toast.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { formatCount } from '@/lib/numbers/number';
import { Pager } from '@/ui/crud/paging';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/crossSell';
import { ProductSearchPicker } from '../products/ProductSearchPicker';
import { OVERVIEW_PAGE, type useCrossSellOverviewQuery } from './api';
import { crossSellErrorMessage } from './errors';
import { ProductLine } from './ProductLine';
import { RefreshLine } from './RefreshLine';

type Props = { query: ReturnType<typeof useCrossSellOverviewQuery>; page: number; onPage: (page: number) => void };

/** Lists the products that have cross-sell links. With the search, the user can open other products. */
export function OverviewCard({ query, page, onPage }: Props) {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const { color } = useUi();
  const locale = useLocale();
  // Before the first response, data is undefined, so rows and meta are undefined too. Undefined
  // rows show neither the list nor the empty state, which needs an array of length 0. With a total
  // of 45 and a limit of 20, the count below is ceil(45 / 20) = 3. Without meta it is 0, and
  // Math.max raises it to the current page.
  const { rows, meta } = query.data ?? {};
  // Count at least up to the current page, even if this page is empty or has failed, so that the user can go back.
  const pageCount = Math.max(page, Math.ceil((meta?.total ?? 0) / (meta?.limit || OVERVIEW_PAGE)));
  const openProduct = (id: number) => router.push(`/product-cross-sell?id=${id}`);

  // The pager does not depend on the rows, so it also appears under an error or an empty page when
  // the count is above 1.
  return (
    <SectionCard title={t('crossSell.overview.title')} subtitle={t('crossSell.overview.subtitle')}>
      <RefreshLine
        meta={meta}
        describe={(date) => t('crossSell.overview.pairs', { pairs: formatCount(meta?.pairs_total ?? 0, locale), date })}
        onDone={toast.success}
        onFail={toast.error}
      />
      <ProductSearchPicker placeholder={t('crossSell.overview.pickPlaceholder')} onSelect={({ id }) => openProduct(id)} />
      {query.isLoading && <SkeletonRows count={3} />}
      <FieldError message={query.error && crossSellErrorMessage(query.error, locale)} />
      {rows?.length === 0 && !query.error && (
        <EmptyState
          icon="shopping-cart"
          title={t('crossSell.overview.emptyTitle')}
          description={t('crossSell.overview.emptyDescription')}
        />
      )}
      {!!rows?.length && (
        <View style={styles.rows}>
          {rows.map(({ product_id, product_name, main_image, status, link_count }) => (
            <Inset key={product_id} accessibilityLabel={product_name} onPress={() => openProduct(product_id)} style={styles.row}>
              <ProductLine
                picture={main_image}
                name={product_name}
                note={t('crossSell.overview.linkCount', { count: link_count })}
                product={{ status }}
              />
              <Icon name="chevron-right" size={18} color={color.muted} />
            </Inset>
          ))}
        </View>
      )}
      {pageCount > 1 && <Pager page={page} pages={pageCount} onPage={onPage} />}
    </SectionCard>
  );
}

const styles = StyleSheet.create({ rows: { gap: 8 }, row: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
