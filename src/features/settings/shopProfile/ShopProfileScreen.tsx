import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { type ShopProfileData, useShopProfileQuery } from '@/core/shop/profile';
import { Button } from '@/kit/Button';
import { FirstMark } from '@/ui/crud/FirstMark';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useFirstRead } from '@/ui/hooks/useFirstRead';
import { SkeletonForm, SkeletonHero } from '@/ui/skeleton/layouts';
import '@/texts/common';
import '@/texts/settings/shopProfile';
import { AppearanceSection, ImagesSection } from './AppearanceSection';
import { AdvancedSection, ContactSection, IdentitySection } from './BasicSections';
import { LocationSection } from './LocationSection';
import { MarketplaceSection } from './MarketplaceSection';
import { ShopHero } from './ShopHero';
import { TimezoneSection } from './TimezonePicker';
import { CustomerTrustSection } from './TrustSections';
import { useProfileEditor } from './useProfileEditor';
import { M1LabelsSection, VocabularySection } from './WordSections';

export function ShopProfileScreen() {
  const t = useT();
  const query = useShopProfileQuery(useAuthStore((state) => state.user?.id));
  const { data, isFetching, refetch } = query;
  // Wait for the first read, because the cached profile may lack the changes of other users.
  const isWaiting = useFirstRead(query);
  if (data && !isWaiting) return <Profile profile={data} query={query} />;

  return (
    <DashboardFrame refreshing={isFetching} onRefresh={refetch}>
      {query.isError ? (
        <ErrorState
          title={t('shopProfile.errorTitle')}
          description={failureText(query.error, t('shopProfile.unknownError'))}
          onRetry={refetch}
        />
      ) : (
        <>
          <SkeletonHero />
          <SkeletonForm fields={4} />
          <SkeletonForm fields={3} />
        </>
      )}
    </DashboardFrame>
  );
}

type Props = { profile: ShopProfileData; query: ReturnType<typeof useShopProfileQuery> };

function Profile({ profile, query }: Props) {
  const t = useT();
  const locale = useLocale();
  const saved = profile.form;
  const { form, errors, theirs, dirty, owner, canWriteTrust, flags, feedback, saving, setField, discard, save } =
    useProfileEditor(saved, locale);

  const section = { form, errors, theirs, setField, locale };
  const actions = (
    <StickyActionBar above={feedback && <FeedbackBanner feedback={feedback} />}>
      {dirty && <Button variant="surface" label={t('shopProfile.discard')} disabled={saving} onPress={discard} />}
      <FormButton
        label={t(saving ? 'common.saving' : 'shopProfile.saveChanges')}
        loading={saving}
        disabled={!dirty}
        onPress={save}
        style={styles.save}
      />
    </StickyActionBar>
  );

  return (
    <DashboardFrame refreshing={query.isFetching && !saving} onRefresh={query.refetch} footer={actions}>
      <FirstMark after={feedback} />
      {query.isRefetchError && <RetryLine message={t('shopProfile.errorTitle')} onRetry={query.refetch} />}
      <ShopHero form={form} locale={locale} />
      <IdentitySection {...section} />
      <ContactSection {...section} />
      <LocationSection {...section} provinces={profile.provinces} />
      <TimezoneSection {...section} />
      <AppearanceSection {...section} username={saved.shop_username} />
      <ImagesSection {...section} />
      <AdvancedSection {...section} />
      <MarketplaceSection {...section} saved={saved} owner={owner} canWriteTrust={canWriteTrust} />
      <VocabularySection {...section} />
      <M1LabelsSection {...section} flags={flags} />
      <CustomerTrustSection {...section} canWriteTrust={canWriteTrust} />
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ save: { flex: 1 } });
