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
  const { t, count, rate } = useFigures();
  const { danger } = useTheme();
  const base = num(steps[0]?.count);
  const drop = biggestDrop(steps);
  const labelOf = ({ key, label }: FunnelStep) => (LABELS[key] ? t(LABELS[key]) : label || key);
  const lostAt = (step: FunnelStep) => rate(1 - clamp(num(step.rate_from_previous), 0, 1));

  return (
    <SectionCard title={t('sfAnalytics.funnel.title')} subtitle={t('sfAnalytics.funnel.subtitle')}>
      {steps.map((step, i) => {
        const reached = num(step.count);
        const color = i === drop ? danger : undefined;
        return (
          <View key={i} style={layout.stack}>
            <View style={layout.line}>
              <Txt numberOfLines={1} style={layout.grow}>
                {labelOf(step)}
              </Txt>
              <Txt v="bodyBold">{count(reached)}</Txt>
            </View>
            <ProportionBar percent={base > 0 ? (reached / base) * 100 : 0} least={reached > 0 ? 2 : 0} color={color} />
            {i > 0 && (
              <Txt v="tiny" color={color}>
                {step.rate_from_previous == null
                  ? t('sfAnalytics.funnel.noPrevious')
                  : t('sfAnalytics.funnel.continued', { pct: rate(step.rate_from_previous) })}
              </Txt>
            )}
          </View>
        );
      })}
      {drop !== null && (
        <Notice tone="danger" icon="trending-down">
          <Txt v="smallBold">
            {t('sfAnalytics.funnel.biggestDrop', {
              from: labelOf(steps[drop - 1]),
              to: labelOf(steps[drop]),
              pct: lostAt(steps[drop]),
            })}
          </Txt>
        </Notice>
      )}
    </SectionCard>
  );
}
