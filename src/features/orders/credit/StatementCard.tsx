import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { formatShopDay } from '@/lib/time/dates';
import { useLoadMore } from '@/ui/crud/paging';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { MoneyRow } from '@/ui/InfoRow';
import { periodOf } from '@/ui/PeriodPicker';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import '@/texts/periods';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { useStatementQuery } from './api';
import { Deductions } from './CreditLines';
import type { CreditStatement } from './records';
import { statementFile } from './rules';

const PERIODS = ['thisMonth', 'last30', 'lastMonth', 'all'] as const;

/** The changes of the balance in a period. They load only after the user presses "Show statement" or chooses a period. */
export function StatementCard({ accountId, customerName }: { accountId: number; customerName: string }) {
  const t = useT();
  const { share } = useShareCsv();
  const zone = useShopTimezone();
  const [requestedPeriod, setRequestedPeriod] = useState<(typeof PERIODS)[number]>();
  const periodKey = requestedPeriod ?? 'thisMonth';
  const period = periodKey === 'all' ? null : periodOf(periodKey, zone);
  const { data: statement, isError, isLoading, refetch } = useStatementQuery(accountId, period, !!requestedPeriod);

  return (
    <SectionCard title={t('credit.statement.title')} subtitle={t('credit.statement.subtitle')}>
      <ChipTabs
        scroll
        options={PERIODS.map((key) => ({ key, label: t(key === 'all' ? 'credit.statement.all' : `stockAdj.period.${key}`) }))}
        value={periodKey}
        onChange={setRequestedPeriod}
      />
      {!requestedPeriod && (
        <Button size="sm" variant="soft" label={t('credit.statement.load')} onPress={() => setRequestedPeriod(periodKey)} />
      )}
      {isLoading && <SkeletonRows count={3} withIcon={false} />}
      {requestedPeriod && isError && <RetryLine message={t('credit.statement.failed')} onRetry={() => refetch()} />}
      {requestedPeriod && statement && (
        <>
          <Movements key={periodKey} statement={statement} />
          <Button
            size="sm"
            variant="soft"
            icon="share-2"
            label={t('credit.statement.share')}
            onPress={() => share(statementFile(customerName, period?.date_from, rowsOf(statement.entries)))}
          />
        </>
      )}
    </SectionCard>
  );
}

function Movements({ statement }: { statement: CreditStatement }) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const { visible, button } = useLoadMore(rowsOf(statement.entries), 10);
  return (
    <View style={styles.lines}>
      <MoneyRow label={t('credit.statement.opening')} value={formatIdr(statement.opening_balance)} />
      <MoneyRow label={t('credit.statement.invoiced')} value={formatIdr(statement.invoiced)} />
      <Deductions paid={statement.paid} credited={statement.credit_notes} writtenOff={statement.written_off} />
      <MoneyRow strong label={t('credit.statement.closing')} value={formatIdr(statement.closing_balance)} />
      {visible.map(({ id, created_at, entry_type, invoice_no, amount }) => (
        <Txt key={id} v="small">
          {joinWithDots(
            formatShopDay(created_at, zone, locale),
            `${t(`credit.entry.${entry_type}`) || entry_type} ${invoice_no ?? ''}`.trim(),
            formatIdr(amount),
          )}
        </Txt>
      ))}
      {button}
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 } });
