import { Image, StyleSheet, View } from 'react-native';
import { resolveMediaUrl } from '@/core/shop/media';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import { thumbnailUrl } from './figures';
import type { ProductPerformance, ProductSort } from './records';
import { layout, type Ranking, RankingState } from './sectionPieces';
import { useFigures } from './useFigures';

const SORTS: [ProductSort, string][] = [
  ['views', 'sfAnalytics.products.sort.views'],
  ['add_to_cart_rate', 'sfAnalytics.products.sort.atcRate'],
  ['orders', 'sfAnalytics.products.sort.orders'],
  ['revenue', 'sfAnalytics.products.sort.revenue'],
  ['conversion_rate', 'sfAnalytics.products.sort.conversion'],
];

type Props = Ranking<ProductPerformance> & { sort: ProductSort; onSortChange: (sort: ProductSort) => void };

export function ProductsSection({ sort, onSortChange, ...ranking }: Props) {
  const { t } = useFigures();
  return (
    <SectionCard title={t('sfAnalytics.products.title')} subtitle={t('sfAnalytics.products.subtitle')}>
      <ChipTabs scroll options={SORTS.map(([key, label]) => ({ key, label: t(label) }))} value={sort} onChange={onSortChange} />
      {sort.endsWith('_rate') && <Txt v="tiny">{t('sfAnalytics.products.rateNote')}</Txt>}
      <RankingState ranking={ranking} empty={t('sfAnalytics.products.empty')} withIcon>
        <View style={layout.stack}>
          {ranking.rows.map((row, i) => (
            <Product key={`${row.product_id}-${i}`} row={row} />
          ))}
        </View>
      </RankingState>
    </SectionCard>
  );
}

function Product({ row }: { row: ProductPerformance }) {
  const { t, countText, rateText, moneyText } = useFigures();
  const { textMuted, surfaceHigh } = useTheme();
  const uri = thumbnailUrl(resolveMediaUrl(row.image));
  return (
    <Inset style={layout.line}>
      <View style={[styles.picture, { backgroundColor: surfaceHigh }]}>
        {uri ? (
          <Image source={{ uri }} resizeMethod="resize" style={styles.picture} />
        ) : (
          <Icon name="image" size={18} color={textMuted} />
        )}
      </View>
      <View style={layout.grow}>
        <View style={layout.line}>
          <Txt v="smallBold" numberOfLines={1} style={layout.grow}>
            {row.name || t('sfAnalytics.products.deleted')}
          </Txt>
          {isOn(row.is_deleted) && <StatusChip label={t('sfAnalytics.products.deletedTag')} />}
          <Txt v="smallBold">{moneyText(row.revenue)}</Txt>
        </View>
        <Txt v="tiny" numberOfLines={2}>
          {t('sfAnalytics.products.line', {
            views: countText(row.views),
            atc: rateText(row.add_to_cart_rate),
            orders: countText(row.orders),
            conversion: rateText(row.conversion_rate),
          })}
        </Txt>
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  picture: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
