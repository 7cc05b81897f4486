import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { StickyActionBar } from '@/ui/crud/PageActions';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { HoldContext } from '@/ui/hooks/useHoldForm';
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
  const locale = useLocale();
  const { query, saved, form, dirty, owner, canWriteTrust, flags, feedback, saving, setField, discard, save } =
    useProfileEditor(locale);
  const [uploads, setUploads] = useState(0);
  const hold = useCallback((by: 1 | -1) => setUploads((count) => count + by), []);
  const pull = { refreshing: query.isFetching && !saving, onRefresh: query.refetch };

  if (query.isError)
    return (
      <DashboardFrame {...pull}>
        <ErrorState
          title={t('shopProfile.errorTitle')}
          description={failureText(query.error, t('shopProfile.unknownError'))}
          onRetry={() => query.refetch()}
        />
      </DashboardFrame>
    );
  if (!form || !saved)
    return (
      <DashboardFrame {...pull}>
        <SkeletonHero />
        <SkeletonForm fields={4} />
        <SkeletonForm fields={3} />
      </DashboardFrame>
    );

  const section = { form, setField, locale };
  const actions = (
    <StickyActionBar above={feedback && <FeedbackBanner feedback={feedback} />}>
      {dirty && <Button variant="surface" label={t('shopProfile.discard')} disabled={saving} onPress={discard} />}
      <Button
        label={t(saving ? 'common.saving' : 'shopProfile.saveChanges')}
        loading={saving}
        disabled={!dirty || uploads > 0}
        onPress={save}
        style={styles.save}
      />
    </StickyActionBar>
  );

  return (
    <DashboardFrame {...pull} footer={actions}>
      <ShopHero form={form} locale={locale} />
      <IdentitySection {...section} />
      <ContactSection {...section} />
      <LocationSection {...section} provinces={query.data?.provinces} />
      <TimezoneSection {...section} />
      <AppearanceSection {...section} username={saved.shop_username} />
      <HoldContext value={hold}>
        <ImagesSection {...section} />
      </HoldContext>
      <AdvancedSection {...section} />
      <MarketplaceSection {...section} saved={saved} owner={owner} canWriteTrust={canWriteTrust} />
      <VocabularySection {...section} />
      <M1LabelsSection {...section} flags={flags} />
      <CustomerTrustSection {...section} canWriteTrust={canWriteTrust} />
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ save: { flex: 1 } });
