import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { ClosedPage } from '@/ui/ClosedPage';
import { Loaded } from '@/ui/crud/Loaded';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useOpening } from '@/ui/hooks/useOpening';
import { ChipTabs, FilterChips } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import { fetchAllLedger, LEDGER_PAGE, PAYOUTS_PAGE, useCommissionSummaryQuery, useLedgerQuery, usePayoutsQuery } from '../api';
import { commissionErrorMessage } from '../errors';
import { type CommissionGroup, nameOf, type StaffRef } from '../records';
import { ledgerCsv, summaryCsv } from './commissionCsv';
import { LedgerList } from './LedgerList';
import { PagedRows } from './PagedRows';
import { PayoutList } from './PayoutList';
import { PayoutSheet } from './PayoutSheet';
import { PresetChips } from './PresetChips';
import { formatRange, type Preset } from './periods';
import { SummaryCards } from './SummaryCards';
import { usePresetRange } from './usePresetRange';

const GROUPS = ['day', 'week', 'month'] as const;
const TYPES = ['', 'ACCRUAL', 'REVERSAL', 'PAYOUT'];

const INITIAL_VIEW = {
  preset: 'last30' as Preset,
  group: 'week' as CommissionGroup,
  staff: undefined as StaffRef | undefined,
  type: '',
  ledgerPage: 1,
  payoutsPage: 1,
};

export function CommissionReportScreen() {
  const t = useT();
  return useIsOwnerOrAdmin() ? (
    <Content />
  ) : (
    <ClosedPage title={t('commission.noAccessTitle')} description={t('commission.noAccessHelp')} />
  );
}

function Content() {
  const t = useT();
  const locale = useLocale();
  const translateError = useErrorTranslator(commissionErrorMessage);
  const csv = useShareCsv(t('commission.exportFailed'));
  const payout = useOpening<StaffRef>();
  const [{ preset, group, staff, type, ledgerPage, payoutsPage }, setView] = useState(INITIAL_VIEW);
  const changeView = (changes: Partial<typeof INITIAL_VIEW>) => setView((view) => ({ ...view, ...changes }));

  const range = { ...usePresetRange(preset), staffId: staff?.staff_id ?? null };
  const summary = useCommissionSummaryQuery({ ...range, group });
  const ledger = useLedgerQuery({ ...range, type, page: ledgerPage, perPage: LEDGER_PAGE });
  const payouts = usePayoutsQuery(range.staffId, payoutsPage);

  // If nobody earned commission in this period, still offer the chosen staff member, so that the user can clear the filter.
  const staffChoices: StaffRef[] = summary.data?.staff.length ? summary.data.staff : staff ? [staff] : [];
  // Do not export the figures of the previous period while this period loads.
  const periods = summary.isPlaceholderData ? undefined : summary.data?.periods;
  // If the previous period was empty, show placeholders until this period has loaded.
  const wasEmpty = summary.isPlaceholderData && !summary.data?.staff.length;
  const exportSummary = () => periods && csv.share(summaryCsv(range, periods));
  const exportLedger = () =>
    csv.share(async () => ledgerCsv(range, await fetchAllLedger(range).catch((error) => Promise.reject(translateError(error)))));

  return (
    <DashboardFrame
      refreshing={summary.isRefetching}
      onRefresh={() => Promise.all([summary.refetch(), ledger.refetch(), payouts.refetch()])}
    >
      <SectionCard title={t('commission.report.title')} subtitle={t('commission.report.subtitle', formatRange(range, locale))}>
        <View>
          <PresetChips value={preset} onChange={(chosen) => changeView({ preset: chosen, ledgerPage: 1 })} />
          <ChipTabs
            options={GROUPS.map((key) => ({ key, label: t(`commission.group.${key}`) }))}
            value={group}
            onChange={(chosen) => changeView({ group: chosen })}
          />
        </View>
        {staffChoices.length > 0 && (
          <CrudSelectField
            label={t('commission.report.staff')}
            options={staffChoices.map((row) => ({ value: row.staff_id, label: nameOf(row) }))}
            placeholder={t('commission.report.allStaff')}
            allowClear
            clearLabel={t('commission.report.allStaff')}
            value={range.staffId}
            onChange={(id: number | null) =>
              changeView({ staff: staffChoices.find((row) => row.staff_id === id), ledgerPage: 1, payoutsPage: 1 })
            }
          />
        )}
        <View style={styles.exports}>
          <Button
            size="sm"
            variant="soft"
            icon="download"
            label={t('commission.report.exportSummary')}
            disabled={!periods || csv.busy}
            onPress={exportSummary}
          />
          <Button
            size="sm"
            variant="soft"
            icon="download"
            label={t('commission.report.exportLedger')}
            disabled={csv.busy}
            onPress={exportLedger}
          />
        </View>
      </SectionCard>

      <Loaded
        query={{ ...summary, error: translateError(summary.error), isPending: summary.isPending || wasEmpty }}
        errorTitle={t('commission.report.loadFailed')}
        stats={4}
        rows={3}
      >
        {(figures) => <SummaryCards summary={figures} group={group} onPay={payout.open} />}
      </Loaded>

      <SectionCard title={t('commission.report.ledger')}>
        <FilterChips
          options={TYPES.map((key) => ({ key, label: t(key ? `commission.type.${key}` : 'commission.report.allTypes') }))}
          value={type}
          onChange={(chosen) => changeView({ type: chosen, ledgerPage: 1 })}
        />
        <PagedRows
          query={ledger}
          page={ledgerPage}
          perPage={LEDGER_PAGE}
          onPage={(page) => changeView({ ledgerPage: page })}
          emptyText={t('commission.report.ledgerEmpty')}
        >
          {(rows) => <LedgerList rows={rows} showStaff />}
        </PagedRows>
      </SectionCard>

      <SectionCard title={t('commission.payout.history')}>
        <PagedRows
          query={payouts}
          page={payoutsPage}
          perPage={PAYOUTS_PAGE}
          onPage={(page) => changeView({ payoutsPage: page })}
          emptyText={t('commission.payout.none')}
        >
          {(rows) => <PayoutList rows={rows} />}
        </PagedRows>
      </SectionCard>

      {payout.opened && <PayoutSheet staff={payout.opened.subject} onClose={payout.close} />}
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ exports: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
