import { useCallback, useState } from 'react';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useModuleOn } from '@/core/shop/modules';
import { useShopProfileQuery, useUpdateShopProfileMutation } from '@/core/shop/profile';
import type { ShopProfileForm } from '@/core/shop/profileForm';
import { useIsCashier, useIsOwner } from '@/core/shop/roles';
import type { AppLocale } from '@/lib/texts';
import { useTimedFeedback } from '@/ui/FeedbackBanner';
import { useOneAtATime } from '@/ui/hooks/useOneAtATime';
import '@/texts/shopProfile';
import { validateR19Settings } from './customerTerms';
import type { SetField } from './formParts';
import { validateM1Labels } from './moduleLabels';
import { buildShopProfileUpdate, sessionFieldsOf } from './profilePayload';
import { validateR18Settings } from './sellerSettings';

/** A copy of the shop's profile to edit, and its one save. */
export function useProfileEditor(locale: AppLocale) {
  const query = useShopProfileQuery(useAuthStore((state) => state.user?.id));
  const update = useUpdateShopProfileMutation();
  const owner = useIsOwner();
  const canWriteTrust = !useIsCashier();
  const flags = { passesOn: useModuleOn('passes'), checkinOn: useModuleOn('checkin') };
  const [saved, setSaved] = useState<ShopProfileForm>();
  const [form, setForm] = useState<ShopProfileForm>();
  const [feedback, setFeedback] = useTimedFeedback(3000);
  const { run, busy: saving } = useOneAtATime();

  // The whole form is sent back: begun from an old copy, it would undo what others have changed since.
  if (!saved && query.isSuccess && !query.isFetching) {
    setSaved(query.data.form);
    setForm(query.data.form);
  }

  const setField = useCallback<SetField>((name, value) => setForm((now) => now && { ...now, [name]: value }), []);

  function save() {
    if (!form) return;
    const problem =
      validateR18Settings(form, { owner, locale }) ?? validateR19Settings(form, locale) ?? validateM1Labels(form, flags, locale);
    if (problem) return setFeedback({ tone: 'error', message: problem });
    run(() => send(form));
  }

  async function send(form: ShopProfileForm) {
    const shopId = useAuthStore.getState().shop?.id;
    try {
      await update.mutateAsync(buildShopProfileUpdate(form, { owner, canWriteTrust, flags, saved }));
    } catch (error) {
      return setFeedback({
        tone: 'error',
        message: r18ErrorMessage(error, locale, t(locale, 'shopProfile.feedback.updateError')),
      });
    }
    setSaved(form);
    const { shop, patchSession } = useAuthStore.getState();
    if (shop && shop.id === shopId) patchSession({ shop: { ...shop, ...sessionFieldsOf(form, flags) } });
    setFeedback({ tone: 'success', message: t(locale, 'shopProfile.feedback.updated') });
  }

  return {
    query,
    saved,
    form,
    dirty: JSON.stringify(saved) !== JSON.stringify(form),
    owner,
    canWriteTrust,
    flags,
    feedback,
    saving,
    setField,
    discard: () => setForm(saved),
    save,
  };
}
