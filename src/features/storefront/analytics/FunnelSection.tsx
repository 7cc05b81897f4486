import { View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { clamp, num } from '@/lib/numbers/number';
import { ProportionBar } from '@/ui/charts/ProportionBar';
import { Notice } from '@/ui/tiles/Notice';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/storefront/storefrontAnalytics';
import { biggestDrop } from './figures';
import type { FUNNEL_STEP_KEYS, FunnelStep } from './records';
import { layout } from './sectionPieces';
import { useFigures } from './useFigures';

const LABELS: Record<string, string> = {
  sessions: 'sfAnalytics.funnel.sessions',
  product_view: 'sfAnalytics.funnel.productView',
  add_to_cart: 'sfAnalytics.funnel.addToCart',
  checkout_start: 'sfAnalytics.funnel.checkoutStart',
  paid: 'sfAnalytics.funnel.paid',
} satisfies Record<(typeof FUNNEL_STEP_KEYS)[number], string>;

export function FunnelSection({ steps }: { steps: FunnelStep[] }) {
  const { t, countText, rateText } = useFigures();
  const { danger } = useTheme();
  const sessionCount = num(steps[0]?.count);
  const dropIndex = biggestDrop(steps);
  const labelOf = ({ key, label }: FunnelStep) => (LABELS[key] ? t(LABELS[key]) : label || key);
  const lossText = (step: FunnelStep) => rateText(1 - clamp(num(step.rate_from_previous), 0, 1));

  return (
    <SectionCard title={t('sfAnalytics.funnel.title')} subtitle={t('sfAnalytics.funnel.subtitle')}>
      {steps.map((step, i) => {
        const visitorCount = num(step.count);
        const color = i === dropIndex ? danger : undefined;
        return (
          <View key={i} style={layout.stack}>
            <View style={layout.line}>
              <Txt numberOfLines={1} style={layout.grow}>
                {labelOf(step)}
              </Txt>
              <Txt v="bodyBold">{countText(visitorCount)}</Txt>
            </View>
            <ProportionBar
              percent={sessionCount > 0 ? (visitorCount / sessionCount) * 100 : 0}
              least={visitorCount > 0 ? 2 : 0}
              color={color}
            />
            {i > 0 && (
              <Txt v="tiny" color={color}>
                {step.rate_from_previous == null
                  ? t('sfAnalytics.funnel.noPrevious')
                  : t('sfAnalytics.funnel.continued', { pct: rateText(step.rate_from_previous) })}
              </Txt>
            )}
          </View>
        );
      })}
      {dropIndex !== null && (
        <Notice tone="danger" icon="trending-down">
          <Txt v="smallBold">
            {t('sfAnalytics.funnel.biggestDrop', {
              from: labelOf(steps[dropIndex - 1]),
              to: labelOf(steps[dropIndex]),
              pct: lossText(steps[dropIndex]),
            })}
          </Txt>
        </Notice>
      )}
    </SectionCard>
  );
}
