import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { Txt } from '@/kit/Txt';
import { intOrNull } from '@/lib/numbers/number';
import { ClosedPage } from '@/ui/ClosedPage';
import { Loaded } from '@/ui/crud/Loaded';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Notice } from '@/ui/tiles/Notice';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/customers/referral';
import { useReferralRefresh, useReferralSettingsQuery, useReferralSummaryQuery } from './api';
import { referralErrorMessage } from './codes';
import { QueueTab } from './QueueTab';
import { ReportsTab } from './ReportsTab';
import { SettingsTab } from './SettingsTab';
import { isRunning } from './settings';

export function ReferralScreen() {
  const t = useT();
  return useIsOwnerOrAdmin() ? (
    <Content />
  ) : (
    <ClosedPage title={t('referral.noAccessTitle')} description={t('referral.noAccessHelp')} />
  );
}

const TABS = ['queue', 'settings', 'reports'] as const;

function Content() {
  const t = useT();
  const locale = useLocale();
  const translateError = useErrorTranslator(referralErrorMessage);
  const settings = useReferralSettingsQuery();
  const summary = useReferralSummaryQuery(null);
  const refresh = useReferralRefresh();
  const [tab, setTab] = useState<(typeof TABS)[number]>('queue');

  const count = intOrNull(summary.data?.review_queue);
  const tabs = TABS.map((key) => ({
    key,
    label: key === 'queue' && count ? t('referral.tab.queueCount', { count }) : t(`referral.tab.${key}`),
  }));

  return (
    <DashboardFrame refreshing={settings.isRefetching} onRefresh={refresh}>
      <SectionCard title={getRouteText('/referral', locale)?.label ?? 'Referral'} subtitle={t('referral.subtitle')}>
        <ChipTabs options={tabs} value={tab} onChange={setTab} scroll />
        {settings.data && !isRunning(settings.data) && (
          <Notice tone="warning" icon="info">
            <Txt v="small">{t('referral.offNote')}</Txt>
          </Notice>
        )}
      </SectionCard>
      <Loaded query={{ ...settings, error: translateError(settings.error) }} errorTitle={t('referral.loadFailed')}>
        {(loaded) => (
          <>
            {tab === 'queue' && <QueueTab reviewCount={count} />}
            {tab === 'settings' && <SettingsTab settings={loaded} />}
            {tab === 'reports' && <ReportsTab />}
          </>
        )}
      </Loaded>
    </DashboardFrame>
  );
}
