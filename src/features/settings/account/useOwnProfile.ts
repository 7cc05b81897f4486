/*
 * Joins the profile form, the picture upload and the feedback banner for the screen that edits the
 * user's own profile. A picked picture is uploaded at once, but its key goes into the form and
 * reaches the profile with the next save. Both actions check the token in the store when they run,
 * and report through the same banner.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { pickImages } from '@/platform/files/pickImages';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useSaveFeedback } from '@/ui/FeedbackBanner';
import '@/texts/settings/ownAccount';
import { ownProfileRecord, uploadAvatar } from './api';

export function useOwnProfile(user: UserRecord | null) {
  const t = useT();
  const form = useRecordForm(ownProfileRecord, { row: user ?? undefined, staysOpen: true });
  const [uploading, setUploading] = useState(false);
  const [feedback, setFeedback] = useSaveFeedback(4000);
  const saving = useOneAtATime();
  const picking = useOneAtATime();

  const showError = (message: string) => setFeedback({ tone: 'error', message });

  function save() {
    if (!useAuthStore.getState().token) return showError(t('editProfile.sessionExpired'));
    // The payload trims the name, so a name of spaces would be sent as an empty text.
    if (!form.values.fullname.trim()) return showError(t('editProfile.fullnameRequired'));
    saving.run(write);
  }

  async function write() {
    setFeedback(null);
    try {
      await form.write();
      setFeedback({ tone: 'success', message: t('editProfile.saved') });
    } catch (error) {
      showError(failureText(error, t('editProfile.saveFailed')));
    }
  }

  async function pickPicture() {
    if (!useAuthStore.getState().token) return;
    setFeedback(null);
    try {
      const [image] = await pickImages({ allowsEditing: true, aspect: [1, 1], quality: 0.8 });
      // The token is read again because the session can end or change while the picker is open. An
      // empty result from the picker leaves `image` undefined, and nothing is uploaded.
      const { token } = useAuthStore.getState();
      if (!image || !token) return;
      setUploading(true);
      const picture = await uploadAvatar(token, image);
      if (picture) form.set({ profile_picture: picture });
      else showError(t('editProfile.uploadFailed'));
    } catch (error) {
      showError(failureText(error, t('editProfile.uploadFailed')));
    } finally {
      // Also runs after the early return above, where `uploading` is still false.
      setUploading(false);
    }
  }

  return {
    form,
    feedback,
    uploading,
    saving: saving.busy,
    save,
    pickPicture: () => picking.run(pickPicture),
  };
}
