import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessAll } from '@/core/api/withQuery';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatDay } from '@/lib/time/dates';
import { BentoNote, BentoSearch } from '@/ui/bento/BentoControls';
import { MemoRows } from '@/ui/bento/MemoRows';
import { Pager } from '@/ui/crud/paging';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { SkeletonStats } from '@/ui/skeleton/layouts';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Loaded } from '@/ui/crud/Loaded';
import { AgingCard } from './AgingCard';
import { useAgingQuery, useReceivablesQuery } from './api';
import { InvoiceStatus } from './CreditLines';
import type { CreditReceivable } from './records';
import { customerLabel, isLate } from './rules';

const TABS = ['all', 'OVERDUE', 'PARTIAL', 'OPEN', 'PAID', 'WRITTEN_OFF', 'CREDITED'] as const;
type Filter = { tab: (typeof TABS)[number]; typed: string; page: number };

export function ReceivablesScreen() {
  const t = useT();
  const router = useRouter();
  const isCashier = useIsCashier();
  const [{ tab, typed, page }, setFilter] = useState<Filter>({ tab: 'OVERDUE', typed: '', page: 1 });
  const search = useDebouncedValue(typed, 400);
  const list = useReceivablesQuery({ page, limit: 20, status: unlessAll(tab), search });
  const aging = useAgingQuery(!isCashier);

  const changeFilter = (changes: Partial<Filter>) => setFilter((current) => ({ ...current, page: 1, ...changes }));
  // Payments can empty the last page while it is open.
  const lastPage = list.data?.totalPages ?? page;
  if (page > lastPage) changeFilter({ page: lastPage });

  function refresh() {
    list.refetch();
    if (!isCashier) aging.refetch();
  }

  return (
    <DashboardFrame refreshing={list.isRefetching} onRefresh={refresh}>
      <View style={styles.line}>
        <View style={styles.grow}>
          <BentoNote>{t('credit.receivables.subtitle')}</BentoNote>
        </View>
        {!isCashier && (
          <Button
            size="sm"
            variant="surface"
            label={t('credit.receivables.agingReport')}
            onPress={() => router.push('/credit-report')}
          />
        )}
      </View>
      {aging.isLoading && <SkeletonStats count={3} />}
      {!isCashier && aging.data && (
        <AgingCard report={aging.data} onBucket={(bucket) => changeFilter({ tab: bucket === 'current' ? 'OPEN' : 'OVERDUE' })} />
      )}
      <SectionCard title={t('credit.receivables.invoices')}>
        <FilterChips
          options={TABS.map((key) => ({ key, label: t(`credit.status.${key}`) }))}
          value={tab}
          onChange={(tab) => changeFilter({ tab })}
        />
        <BentoSearch
          value={typed}
          onChangeText={(typed) => changeFilter({ typed })}
          placeholder={t('credit.receivables.search')}
        />
      </SectionCard>
      <Loaded query={list} errorTitle={t('credit.receivables.loadFailed')}>
        {({ rows, totalPages }) =>
          rows.length === 0 ? (
            <EmptyState
              icon="file-text"
              title={t('credit.receivables.emptyTitle')}
              description={t('credit.receivables.emptyDescription')}
            />
          ) : (
            <View style={styles.rows}>
              <MemoRows rows={rows} Row={InvoiceCard} onOpen={(id: number) => router.push(`/receivable?id=${id}`)} />
              <Pager page={page} pages={totalPages} onPage={(page) => changeFilter({ page })} />
            </View>
          )
        }
      </Loaded>
    </DashboardFrame>
  );
}

function InvoiceCard({ row, onOpen }: { row: CreditReceivable; onOpen: (id: number) => void }) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  return (
    <Card accessibilityLabel={customerLabel(row)} onPress={() => onOpen(row.id)} style={styles.card}>
      <View style={styles.line}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.grow}>
          {customerLabel(row)}
        </Txt>
        <InvoiceStatus status={row.status} />
      </View>
      <Txt v="small">{joinWithDots(row.invoice_no, t('credit.invoice.dueOn', { date: formatDay(row.due_date, locale) }))}</Txt>
      <View style={styles.line}>
        <Txt v="small" style={styles.grow}>
          {isLate(row)
            ? t('credit.invoice.daysPast', { days: num(row.days_past_due) })
            : t('credit.invoice.total', { amount: formatIdr(row.amount_total) })}
        </Txt>
        <Txt v="heading" color={row.amount_due > 0 ? undefined : color.faint} style={tabular}>
          {formatIdr(row.amount_due)}
        </Txt>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8 },
  card: { gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
});
