import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { roleOf } from '@/core/shop/roles';
import { ClosedPage } from '@/ui/ClosedPage';
import { Loaded } from '@/ui/crud/Loaded';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import { LEDGER_PAGE, useCommissionSummaryQuery, useLedgerQuery } from '../api';
import { commissionErrorMessage } from '../errors';
import { LedgerList } from './LedgerList';
import { PagedRows } from './PagedRows';
import { PresetChips } from './PresetChips';
import { formatRange, type Preset } from './periods';
import { TotalsTiles } from './TotalsTiles';
import { usePresetRange } from './usePresetRange';

export function MyCommissionScreen() {
  const t = useT();
  const earnsCommission = useAuthStore(({ user }) => user?.auth_type === 'staff' && !['', 'KITCHEN'].includes(roleOf(user)));
  return earnsCommission ? (
    <Content />
  ) : (
    <ClosedPage title={t('commission.mine.noAccessTitle')} description={t('commission.mine.noAccessHelp')} />
  );
}

function Content() {
  const t = useT();
  const locale = useLocale();
  const translateError = useErrorTranslator(commissionErrorMessage);
  const [{ preset, page }, setView] = useState({ preset: 'thisMonth' as Preset, page: 1 });
  const days = usePresetRange(preset);
  const summary = useCommissionSummaryQuery({ ...days, group: 'month' }, { onlyOwn: true });
  const ledger = useLedgerQuery({ ...days, page, perPage: LEDGER_PAGE }, { onlyOwn: true });

  return (
    <DashboardFrame refreshing={summary.isRefetching} onRefresh={() => Promise.all([summary.refetch(), ledger.refetch()])}>
      <SectionCard title={t('commission.mine.title')} subtitle={t('commission.mine.subtitle', formatRange(days, locale))}>
        <PresetChips value={preset} onChange={(chosen) => setView({ preset: chosen, page: 1 })} />
      </SectionCard>
      <Loaded
        query={{ ...summary, error: translateError(summary.error) }}
        errorTitle={t('commission.report.loadFailed')}
        stats={4}
        rows={0}
      >
        {({ totals }) => (
          <SectionCard title={t('commission.report.totals')}>
            <TotalsTiles totals={totals} />
          </SectionCard>
        )}
      </Loaded>
      <SectionCard title={t('commission.report.ledger')}>
        <PagedRows
          query={ledger}
          page={page}
          perPage={LEDGER_PAGE}
          onPage={(next) => setView({ preset, page: next })}
          emptyText={t('commission.report.ledgerEmpty')}
        >
          {(rows) => <LedgerList rows={rows} showStaff={false} />}
        </PagedRows>
      </SectionCard>
    </DashboardFrame>
  );
}
