import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoNote } from '@/ui/bento/BentoControls';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ClosedPage } from '@/ui/ClosedPage';
import { Loaded } from '@/ui/crud/Loaded';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/operations/commission';
import { useStaffsQuery } from '../../staff/api';
import { useCommissionSettingsQuery } from '../api';
import { commissionErrorMessage } from '../errors';
import { type CommissionSettings, hasOwnRules } from '../records';
import { rulesSummary } from './ruleDraft';
import { ShopRules } from './ShopRules';
import { StaffRules } from './StaffRules';

export function CommissionSettingsScreen() {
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
  const { data, error, isPending, isRefetching, refetch } = useCommissionSettingsQuery();
  const accounts = useStaffsQuery({ limit: 100 });

  const summaryOf = (settings: CommissionSettings) =>
    joinWithDots(
      rulesSummary(settings, locale),
      t('commission.withOwnRules', { count: settings.staff_overrides.filter(hasOwnRules).length }),
    );

  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      <BentoTile
        tone="accent"
        icon="percent"
        label={t('commission.shopRule')}
        value={data ? t(data.enabled ? 'commission.on' : 'commission.off') : '–'}
        caption={data ? summaryOf(data) : t('commission.title')}
      />
      <BentoNote>{t('commission.rulesHelp')}</BentoNote>
      <Loaded query={{ data, error: translateError(error), isPending, refetch }} errorTitle={t('commission.loadFailed')} rows={3}>
        {(settings) => (
          <>
            <ShopRules settings={settings} />
            <StaffRules settings={settings} accounts={accounts} />
          </>
        )}
      </Loaded>
    </DashboardFrame>
  );
}
