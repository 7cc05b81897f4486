import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency, formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatDay } from '@/lib/time/dates';
import { MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BUCKETS, type Bucket, type CreditAgingReport } from './records';
import { isLateBucket } from './rules';

/** All debts by age. Set `onBucket` to show each age as a tile that the user can press. */
export function AgingCard({
  report: { as_of, totals },
  onBucket,
}: {
  report: CreditAgingReport;
  onBucket?: (bucket: Bucket) => void;
}) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  const buckets = BUCKETS.map((key) => {
    const amount = num(totals?.[key]);
    return { key, label: t(`credit.bucket.${key}`), value: formatIdr(amount), danger: isLateBucket(key, amount) };
  });
  const total = <MoneyRow strong label={t('credit.aging.total')} value={formatCurrency(totals?.total)} />;
  const overdue = num(totals?.overdue);

  return (
    <SectionCard title={t('credit.aging.title')} subtitle={as_of && t('credit.aging.asOf', { date: formatDay(as_of, locale) })}>
      {onBucket ? (
        <View style={styles.lines}>
          {total}
          <MoneyRow label={t('credit.aging.overdue')} value={formatIdr(overdue)} danger={overdue > 0} />
          <View style={styles.tiles}>
            {buckets.map(({ key, label, value, danger }) => (
              <Inset
                key={key}
                accessibilityLabel={joinWithDots(label, value)}
                onPress={() => onBucket(key)}
                radius="inner"
                style={styles.tile}
              >
                <Txt v="tiny">{label}</Txt>
                <Txt v="smallBold" color={danger ? color.danger : undefined} style={tabular}>
                  {value}
                </Txt>
              </Inset>
            ))}
          </View>
        </View>
      ) : (
        <View style={styles.lines}>
          {buckets.map(({ key, ...line }) => (
            <MoneyRow key={key} {...line} />
          ))}
          {total}
        </View>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 8 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 },
  tile: { flexBasis: '47%', flexGrow: 1, gap: 2, paddingHorizontal: 10, paddingVertical: 8 },
});
