import { useCallback, useState } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useModuleOn } from '@/core/shop/modules';
import { fetchShopProfile, useShopProfileQuery, useUpdateShopProfileMutation } from '@/core/shop/profile';
import type { ShopProfileForm } from '@/core/shop/profileForm';
import { useIsCashier, useIsOwner } from '@/core/shop/roles';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import type { AppLocale } from '@/lib/texts';
import { useTimedFeedback } from '@/ui/FeedbackBanner';
import '@/texts/settings/shopProfile';
import { validateR19Settings } from './customerTerms';
import type { SetField } from './formParts';
import { validateM1Labels } from './moduleLabels';
import { afterSave, buildShopProfileUpdate, sessionFieldsOf, withEdits } from './profilePayload';
import { validateR18Settings } from './sellerSettings';

/** The shop as it is stored now. A reply without one reads as a blank form, which must never be sent back. */
async function storedForm(userId: number): Promise<ShopProfileForm> {
  const { form } = await readBeforeWrite(() => fetchShopProfile(userId));
  if (!form.shop_name && !form.shop_username) throw new Error('Unable to load shop profile');
  return form;
}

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

  // Not from an old copy, which would hide what others have changed since.
  if (!saved && query.isSuccess && !query.isFetching) {
    setSaved(query.data.form);
    setForm(query.data.form);
  }

  const setField = useCallback<SetField>((name, value) => setForm((now) => now && { ...now, [name]: value }), []);

  function save() {
    if (!form || !saved || !query.data) return;
    const { userId } = query.data;
    const problem =
      validateR18Settings(form, { owner, locale }) ?? validateR19Settings(form, locale) ?? validateM1Labels(form, flags, locale);
    if (problem) return setFeedback({ tone: 'error', message: problem });
    run(() => send(userId, saved, form));
  }

  async function send(userId: number, before: ShopProfileForm, edited: ShopProfileForm) {
    const shopId = useAuthStore.getState().shop?.id;
    let sent: ShopProfileForm;
    try {
      // The whole form goes back, so all that was not edited here is taken from the shop as it is now.
      const stored = await storedForm(userId);
      const wanted = withEdits(stored, before, edited);
      const body = buildShopProfileUpdate(wanted, { owner, canWriteTrust, flags, saved: stored });
      await update.mutateAsync(body);
      sent = afterSave(stored, wanted, body);
    } catch (error) {
      return setFeedback({
        tone: 'error',
        message: r18ErrorMessage(error, locale, t(locale, 'shopProfile.feedback.updateError')),
      });
    }
    setSaved(sent);
    setForm((now) => now && withEdits(sent, edited, now));
    const { shop, patchSession } = useAuthStore.getState();
    if (shop && shop.id === shopId) patchSession({ shop: { ...shop, ...sessionFieldsOf(sent, flags) } });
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
