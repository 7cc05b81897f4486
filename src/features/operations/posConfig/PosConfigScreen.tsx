/*
 * Shows the settings of the till and lets the user choose its theme. The shop profile query feeds
 * both the page and `useThemeChoice`, which lays an unsaved pick over the stored theme. The picker
 * reports a pick to that hook, and the sticky footer saves or discards it. Saving goes through
 * `posThemeRecord`, while the other cards only read from the profile or link elsewhere.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { type ShopProfileData, useShopProfileQuery } from '@/core/shop/profile';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { normalizePosTheme, type PosThemeId } from '@/lib/shop/themeIds';
import { PosThemePicker } from '@/previews/pickers/PosThemePicker';
import { StickyActionBar } from '@/ui/crud/PageActions';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { FeedbackBanner, useSaveFeedback } from '@/ui/FeedbackBanner';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonForm, SkeletonHero } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/common';
import '@/texts/operations/posConfig';
import '@/texts/settings/shopProfile';
import { posThemeRecord } from './api';
import { PosDownloadCard } from './PosDownloadCard';
import { MainColorRow, OpenPosCard, RelatedPages } from './posLinks';

export function PosConfigScreen() {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { data, error, isRefetching, isRefetchError, refetch } = useShopProfileQuery(useAuthStore((state) => state.user?.id));
  const shop = data?.form;
  // Must stay above the early returns below, because React needs the same hooks in the same order
  // on each render. It therefore also runs while `data` is still undefined.
  const theme = useThemeChoice(data, refetch);
  const pull = { refreshing: isRefetching, onRefresh: refetch };

  // The full-page error is for a first load that failed. If an earlier profile is still there, the
  // page stays and shows a retry line instead, so an unsaved pick is not lost from view.
  if (error && !shop)
    return (
      <DashboardFrame {...pull}>
        <ErrorState
          title={t('shopProfile.errorTitle')}
          description={failureText(error, t('shopProfile.unknownError'))}
          onRetry={refetch}
        />
      </DashboardFrame>
    );
  // Past this point both the shop and the theme are known, so the picker gets a defined value.
  if (!shop || !theme.chosen)
    return (
      <DashboardFrame {...pull}>
        <SkeletonHero />
        <SkeletonForm fields={4} />
      </DashboardFrame>
    );

  // The save button stays visible but disabled while the choice equals the saved theme. The
  // discard button exists only while there is something to discard, and is blocked during a save.
  const footer = (
    <StickyActionBar above={theme.feedback && <FeedbackBanner feedback={theme.feedback} />}>
      {theme.unsaved && (
        <Button variant="surface" label={t('shopProfile.discard')} disabled={theme.busy} onPress={theme.discard} />
      )}
      <Button
        label={t(theme.busy ? 'common.saving' : 'shopProfile.saveChanges')}
        loading={theme.busy}
        disabled={!theme.unsaved}
        onPress={theme.save}
        style={styles.grow}
      />
    </StickyActionBar>
  );

  return (
    <DashboardFrame {...pull} footer={footer}>
      {isRefetchError && <RetryLine message={t('shopProfile.errorTitle')} onRetry={refetch} />}
      <FadeInContent>
        <View style={styles.column}>
          <PosDownloadCard />
          <OpenPosCard username={shop.shop_username} />
          <SectionCard title={t('shopProfile.section.appearance')}>
            <MainColorRow mainColor={shop.main_color} />
            <PosThemePicker
              locale={locale}
              mainColor={shop.main_color}
              shopName={shop.shop_name}
              currency={shop.shop_currency}
              value={theme.chosen}
              onChange={theme.choose}
            />
            <Txt v="small">{t('posConfig.applyNote')}</Txt>
          </SectionCard>
          {theme.unsaved && (
            <View style={styles.unsaved}>
              <Icon name="info" size={15} color={color.warning} />
              <Txt v="smallBold" color={color.warning}>
                {t('shopProfile.unsaved')}
              </Txt>
            </View>
          )}
          <RelatedPages />
        </View>
      </FadeInContent>
    </DashboardFrame>
  );
}

/** Holds the theme that the user has chosen for the till, and saves it. The choice stays when the page is re-read. */
function useThemeChoice(profile: ShopProfileData | undefined, reload: () => void) {
  const t = useT();
  const change = useRecordChange(posThemeRecord);
  const { run, busy } = useOneAtATime();
  const [feedback, setFeedback] = useSaveFeedback(3000);
  // Undefined means that the user has picked nothing and the page follows the saved theme.
  const [pickedTheme, setPickedTheme] = useState<PosThemeId>();
  // Normalized before the comparison in `unsaved`, so that a raw stored value is not mistaken for
  // a different choice.
  const saved = profile && normalizePosTheme(profile.form.pos_theme);
  // With classic saved and midnight picked this gives midnight. Once the pick is cleared it gives
  // whatever the profile holds.
  const chosen = pickedTheme ?? saved;

  function choose(theme: PosThemeId) {
    setPickedTheme(theme);
    // Re-read the saved theme: if another device has changed it, the user must be able to save this choice.
    if (theme === saved) reload();
  }

  const save = () =>
    run(async () => {
      // Without a loaded profile there is no user id to save under.
      if (!profile || !chosen) return;
      try {
        // The theme record carries just the shop's username and theme, so a shop name changed
        // elsewhere is not overwritten by the one loaded here.
        await change(profile.userId, { pos_theme: chosen });
        // Clears the pick only if it is still the theme that was sent. If the user picks classic
        // while midnight is being saved, classic stays as the next unsaved choice.
        setPickedTheme((current) => (current === chosen ? undefined : current));
        setFeedback({ tone: 'success', message: t('posConfig.saved') });
      } catch (failure) {
        // The pick is kept after a failure, so the user can press save again without choosing
        // anew.
        setFeedback({ tone: 'error', message: failureText(failure, t('posConfig.saveError')) });
      }
    });

  // Also removes the banner, since an error about a dropped choice no longer applies.
  function discard() {
    setPickedTheme(undefined);
    setFeedback(null);
  }

  // While the profile loads both sides are undefined, so nothing counts as unsaved.
  return { chosen, choose, unsaved: chosen !== saved, discard, save, busy, feedback };
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  grow: { flex: 1 },
  unsaved: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: 4 },
});
