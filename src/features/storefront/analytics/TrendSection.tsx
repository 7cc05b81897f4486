import { useTheme } from '@/core/theme/themeColors';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import { formatCompact } from './figures';
import type { TrendPoint } from './records';
import { TrendChart } from './TrendChart';
import { useFigures } from './useFigures';

const MODES = ['traffic', 'revenue'] as const;
export type TrendMode = (typeof MODES)[number];

type Props = { points: TrendPoint[]; mode: TrendMode; onModeChange: (mode: TrendMode) => void };

export function TrendSection({ points, mode, onModeChange }: Props) {
  const { t, locale } = useFigures();
  const { accent, success } = useTheme();
  return (
    <SectionCard title={t('sfAnalytics.trend.title')} subtitle={t('sfAnalytics.trend.subtitle')}>
      <ChipTabs
        options={MODES.map((key) => ({ key, label: t(`sfAnalytics.trend.${key}`) }))}
        value={mode}
        onChange={onModeChange}
      />
      {mode === 'traffic' ? (
        <TrendChart
          points={points}
          locale={locale}
          mode="line"
          series={[
            { key: 'sessions', label: t('sfAnalytics.kpi.sessions'), color: accent },
            { key: 'paid_orders', label: t('sfAnalytics.trend.paidOrdersOwnScale'), color: success },
          ]}
        />
      ) : (
        <TrendChart
          points={points}
          locale={locale}
          mode="bar"
          series={[{ key: 'revenue', label: t('sfAnalytics.kpi.revenue'), color: accent }]}
          formatValue={(value) => `Rp${formatCompact(value, locale)}`}
        />
      )}
    </SectionCard>
  );
}
