import { useState } from 'react';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatDay, presetRange } from '@/lib/time/dates';
import { Loaded } from '@/ui/crud/Loaded';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import '@/texts/customers/referral';
import { useReferralSummaryQuery } from './api';
import { referralErrorMessage } from './codes';
import { SummaryCards } from './SummaryCards';
import { TopReferrers } from './TopReferrers';

const PERIODS = ['all', 'last7', 'last30', 'thisMonth', 'lastMonth'] as const;

export function ReportsTab() {
  const t = useT();
  const locale = useLocale();
  const translateError = useErrorTranslator(referralErrorMessage);
  const zone = useShopTimezone();
  const [period, setPeriod] = useState<(typeof PERIODS)[number]>('last30');
  const range = period === 'all' ? null : presetRange(period, zone);
  const summary = useReferralSummaryQuery(range);

  const days = range && { from: formatDay(range.from, locale), to: formatDay(range.to, locale) };
  const periods = PERIODS.map((key) => ({ key, label: t(key === 'all' ? 'referral.reports.all' : `commission.preset.${key}`) }));

  return (
    <>
      <SectionCard
        title={t('referral.reports.title')}
        subtitle={days ? t('referral.reports.range', days) : t('referral.reports.allTime')}
      >
        <ChipTabs options={periods} value={period} onChange={setPeriod} scroll />
      </SectionCard>
      <Loaded
        query={{ ...summary, error: translateError(summary.error) }}
        errorTitle={t('referral.reports.loadFailed')}
        stats={4}
        rows={3}
      >
        {(loaded) => <SummaryCards summary={loaded} />}
      </Loaded>
      <TopReferrers range={range} />
    </>
  );
}
