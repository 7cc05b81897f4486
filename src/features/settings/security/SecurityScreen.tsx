/*
 * Shows the account owner the security page and everyone else a closed page. For the owner, one
 * query supplies the data for the notice and the three cards, while two hooks hold the second
 * factor flow and the signing out of sessions. The cards start those flows, and the sheets at the
 * end of the frame carry them through.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useIsAccountOwner } from '@/core/shop/roles';
import { Txt } from '@/kit/Txt';
import { ClosedPage } from '@/ui/ClosedPage';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonRows, SkeletonSection } from '@/ui/skeleton/layouts';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/settings/security';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { type SecurityOverview, useSecurityQuery } from './api';
import { EnrollmentSheet } from './EnrollmentSheet';
import { ManageTwoFactorSheet } from './ManageTwoFactorSheet';
import { SessionsCard } from './SessionsCard';
import { ShopPolicyCard } from './ShopPolicyCard';
import { TwoFactorCard } from './TwoFactorCard';
import { useSessionSignOut } from './useSessionSignOut';
import { useTwoFactor } from './useTwoFactor';

export function SecurityScreen() {
  const t = useT();
  const locale = useLocale();
  const title = getRouteText('/security', locale)?.label ?? 'Security';
  // The hooks that load data and run the flows sit in `SecurityContent`, so they are not mounted
  // for other users.
  if (useIsAccountOwner()) return <SecurityContent title={title} />;
  return <ClosedPage heading={title} title={t('security.ownerOnlyTitle')} description={t('security.ownerOnlyDescription')} />;
}

function SecurityContent({ title }: { title: string }) {
  const t = useT();
  const { data, error, isPending, isRefetching, refetch } = useSecurityQuery();
  // Undefined until the first answer arrives, so the hook must tell "not known yet" from "off".
  const twoFactor = useTwoFactor(data?.two_factor?.enabled);
  const signOut = useSessionSignOut();

  // The sheets stand outside the loading, error and content branches. If a re-read fails while
  // recovery codes are on screen, the cards give way to the error but the sheet stays mounted. An
  // answer without `two_factor` counts as an error too, because the cards cannot be drawn without
  // it.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      {isPending ? (
        <SkeletonSection>
          <SkeletonRows count={4} withIcon={false} />
        </SkeletonSection>
      ) : error || !data?.two_factor ? (
        // Do not show cached data, because the cache could say that an active second factor is off.
        <ErrorState title={t('security.loadFailed')} description={error?.message} onRetry={() => refetch()} />
      ) : (
        <FadeInContent style={{ gap: 8 }}>
          <EnforcementNotice {...data} />
          <TwoFactorCard title={title} state={data.two_factor} flow={twoFactor} />
          <SessionsCard overview={data} signOut={signOut} />
          <ShopPolicyCard policy={data.shop} />
        </FadeInContent>
      )}
      <EnrollmentSheet flow={twoFactor} />
      <ManageTwoFactorSheet flow={twoFactor} />
      {signOut.sheets}
    </DashboardFrame>
  );
}

/**
 * A missing value and 'off' show nothing, and 'blocked' says that the requirement applies now. Any
 * other text shows the deadline from `enforce_after`, so a new value from the back end would also
 * appear as a deadline.
 */
function EnforcementNotice({ enforcement, shop }: SecurityOverview) {
  const t = useT();
  const dayOf = useShopTime({ withTime: false });
  if (!enforcement || enforcement === 'off') return null;
  return (
    <Notice tone="warning" icon="shield">
      <Txt v="smallBold">
        {enforcement === 'blocked'
          ? t('security.enforce.blocked')
          : t('security.enforce.grace', { when: dayOf(shop?.enforce_after) })}
      </Txt>
    </Notice>
  );
}
