import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay } from '@/lib/time/dates';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import { type CommissionGroup, type CommissionStaffSummary, type CommissionSummary, nameOf, type StaffRef } from '../records';
import { AmountLine } from './AmountLine';
import { TotalsTiles } from './TotalsTiles';

/** The list by period shows at most this many rows. The exported file contains all rows. */
const PERIODS_SHOWN = 60;

type Props = { summary: CommissionSummary; group: CommissionGroup; onPay: (staff: StaffRef) => void };

export function SummaryCards({ summary: { totals, staff, periods }, group, onPay }: Props) {
  const t = useT();
  const locale = useLocale();
  return (
    <>
      <SectionCard title={t('commission.report.totals')}>
        <TotalsTiles totals={totals} />
      </SectionCard>
      <SectionCard title={t('commission.report.byStaff')}>
        {staff.length === 0 && (
          <EmptyState
            icon="dollar-sign"
            title={t('commission.report.emptyTitle')}
            description={t('commission.report.emptyHelp')}
          />
        )}
        {staff.map((row) => (
          <StaffLine key={row.staff_id} row={row} onPay={() => onPay(row)} />
        ))}
      </SectionCard>
      {periods.length > 0 && (
        <SectionCard title={t('commission.report.byPeriod', { group: t(`commission.group.${group}`) })}>
          {periods.slice(0, PERIODS_SHOWN).map((row) => (
            <AmountLine key={`${row.staff_id} ${row.bucket}`} amount={row.net}>
              <Txt numberOfLines={1}>{joinWithDots(formatDay(row.bucket, locale), nameOf(row))}</Txt>
              <Txt v="small">{t('commission.report.salesCount', { count: row.sales_count })}</Txt>
            </AmountLine>
          ))}
        </SectionCard>
      )}
    </>
  );
}

function StaffLine({ row, onPay }: { row: CommissionStaffSummary; onPay: () => void }) {
  const t = useT();
  const { color } = useUi();
  const { sales_count, earned, reversed, net, paid, balance_owed } = row;
  const figures = { sales: sales_count, earned: formatIdr(earned), reversed: formatIdr(reversed), paid: formatIdr(paid) };
  return (
    <Inset style={styles.staff}>
      <AmountLine amount={net}>
        <Txt v="bodyBold" numberOfLines={1}>
          {nameOf(row)}
        </Txt>
      </AmountLine>
      <Txt v="small">{t('commission.report.staffLine', figures)}</Txt>
      <View style={styles.foot}>
        <Txt v="smallBold" color={balance_owed > 0 ? color.warning : color.muted} style={styles.owed}>
          {t('commission.report.owed', { amount: formatIdr(balance_owed) })}
        </Txt>
        <Button
          size="sm"
          variant="soft"
          label={t('commission.payout.mark')}
          accessibilityLabel={`${t('commission.payout.mark')}: ${nameOf(row)}`}
          onPress={onPay}
        />
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  staff: { gap: 6 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  owed: { flex: 1 },
});
