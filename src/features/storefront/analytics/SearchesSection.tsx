import { View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { ProportionBar } from '@/ui/charts/ProportionBar';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import type { SearchTerm } from './records';
import { layout } from './sectionPieces';
import { useFigures } from './useFigures';

export function SearchesSection({ rows }: { rows: SearchTerm[] }) {
  const { t, countText } = useFigures();
  const { textMuted } = useTheme();
  const maxSearches = Math.max(1, ...rows.map(({ searches }) => num(searches)));
  return (
    <SectionCard title={t('sfAnalytics.searches.title')} subtitle={t('sfAnalytics.searches.subtitle')}>
      {rows.length === 0 && <Txt v="small">{t('sfAnalytics.searches.empty')}</Txt>}
      {rows.map(({ term, searches }) => (
        <View key={term} style={layout.stack}>
          <View style={layout.line}>
            <Icon name="search" size={14} color={textMuted} />
            <Txt numberOfLines={1} style={layout.grow}>
              {term}
            </Txt>
            <Txt v="small">{t('sfAnalytics.searches.count', { count: countText(searches) })}</Txt>
          </View>
          <ProportionBar percent={(num(searches) / maxSearches) * 100} />
        </View>
      ))}
    </SectionCard>
  );
}
