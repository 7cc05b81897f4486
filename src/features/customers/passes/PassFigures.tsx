/*
 * Shows the totals of a pass summary as three tiles. Counts go through num and amounts through
 * formatCurrency, since the fields of the summary may be null or missing.
 */
import { View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/customers/passes';
import type { PassSummary } from './api';

export function PassFigures({ summary }: { summary: PassSummary }) {
  const t = useT();
  // The deferred credit value has no tile of its own. It becomes the second part of the caption
  // under the recurring revenue.
  const deferred = `${t('m1.pass.deferred')} ${formatCurrency(summary.deferred_credit_value)}`;
  return (
    <View style={statGrid}>
      <StatTile icon="credit-card" label={t('m1.pass.active')} value={num(summary.by_status?.ACTIVE)} />
      <StatTile
        icon="clock"
        label={t('m1.pass.ending7')}
        value={num(summary.expiring_7)}
        caption={t('m1.pass.ending30', { n: num(summary.expiring_30) })}
      />
      <StatTile
        icon="trending-up"
        label={t('m1.pass.mrr')}
        value={formatCurrency(summary.mrr)}
        caption={joinWithDots(t('m1.pass.mrrHint'), deferred)}
      />
    </View>
  );
}
