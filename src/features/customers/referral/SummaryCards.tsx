/*
 * Shows the results of the referral programme for the period that `summary` covers, in three
 * cards: the funnel, the costs and revenue, and the number of referrals in each status. It loads
 * nothing itself and treats most parts of the summary as optional. `funnelRows` turns the funnel
 * into texts and bar widths, while the tiles and the status rows are prepared here.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Grid } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { MoneyRow } from '@/ui/InfoRow';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Tile } from '@/ui/tiles/Tile';
import '@/texts/customers/referral';
import { REFERRAL_STATUSES } from './codes';
import type { ReferralSummary } from './records';
import { funnelRows } from './reports';

export function SummaryCards({ summary }: { summary: ReferralSummary }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  // `perReward` can be null, which is not the same as 0: null is shown as "-", and 0 as an amount
  // of money.
  const { reward_cost: cost, revenue_per_reward_rupiah: perReward } = summary;
  const inReview = num(summary.review_queue);
  // A missing or null `by_status` becomes an empty object, which leads to the "none" text below
  // instead of an error.
  const counts = summary.by_status ?? {};
  // `name` is the last part of the label's text key and is taken out before the other properties
  // go to `Tile`. A property added to an entry here is therefore passed on as a prop of the tile.
  const tiles = [
    { name: 'standing', value: formatCurrency(cost?.standing) },
    { name: 'reversed', value: formatCurrency(cost?.reversed) },
    { name: 'revenue', value: formatCurrency(summary.revenue_from_referred) },
    { name: 'perReward', value: perReward == null ? '-' : formatCurrency(perReward) },
    { name: 'review', value: String(inReview), color: inReview > 0 ? color.warning : undefined },
    { name: 'waitingCaps', value: String(num(summary.waiting_on_caps)) },
  ];

  return (
    <>
      <SectionCard title={t('referral.reports.funnel')}>
        {funnelRows(summary.funnel, locale).map(({ stage, figure, width }) => (
          <View key={stage} style={styles.stage}>
            <MoneyRow label={t(`referral.funnel.${stage}`)} value={figure} />
            <View style={[styles.bar, { backgroundColor: color.track }]}>
              <View style={[styles.bar, { width: `${width}%`, backgroundColor: color.primary }]} />
            </View>
          </View>
        ))}
      </SectionCard>

      <SectionCard title={t('referral.reports.costRevenue')}>
        {/* Keep the default of two columns, because three would be too narrow for the amounts. */}
        <View>
          <Grid
            data={tiles}
            gap={8}
            renderItem={({ name, ...tile }) => <Tile label={t(`referral.reports.${name}`)} {...tile} />}
          />
        </View>
      </SectionCard>

      <SectionCard title={t('referral.reports.byStatus')}>
        {Object.keys(counts).length === 0 && <Txt v="small">{t('referral.reports.none')}</Txt>}
        {REFERRAL_STATUSES.filter((status) => num(counts[status]) > 0).map((status) => (
          <MoneyRow key={status} label={t(`referral.status.${status}`)} value={String(num(counts[status]))} />
        ))}
      </SectionCard>
    </>
  );
}

/**
 * The track and the coloured bar inside it share the `bar` style, so their height and corners stay
 * equal.
 */
const styles = StyleSheet.create({ stage: { gap: 6 }, bar: { height: 8, borderRadius: 4 } });
