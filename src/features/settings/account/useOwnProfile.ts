import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useSessionStore } from '@/core/session/displayStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { pickImages } from '@/platform/files/pickImages';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useTimedFeedback } from '@/ui/FeedbackBanner';
import '@/texts/settings/ownAccount';
import { saveOwnProfile, uploadAvatar } from './api';

type Changes = { fullname?: string; username?: string; phone?: string; picture?: string };

/** The signed-in user with what was typed and picked laid over, and the way to save it. */
export function useOwnProfile() {
  const t = useT();
  const user = useAuthStore((state) => state.user);
  const [changes, setChanges] = useState<Changes>({});
  const [uploading, setUploading] = useState(false);
  const [feedback, setFeedback] = useTimedFeedback(4000);
  const saving = useOneAtATime();
  const picking = useOneAtATime();

  const change = (more: Changes) => setChanges((all) => ({ ...all, ...more }));
  const fail = (message: string) => setFeedback({ tone: 'error', message });
  const values = {
    fullname: user?.fullname ?? '',
    username: user?.username ?? '',
    picture: user?.profile_picture ?? '',
    ...changes,
  };

  function save() {
    if (!useAuthStore.getState().token) return fail(t('editProfile.sessionExpired'));
    if (!values.fullname.trim()) return fail(t('editProfile.fullnameRequired'));
    saving.run(send);
  }

  async function send() {
    const profile = {
      fullname: values.fullname.trim(),
      username: values.username.trim(),
      ...(values.picture && { profile_picture: values.picture }),
    };
    setFeedback(null);
    try {
      // The stored phone number is not known here: a field that nobody touched must not erase it.
      await saveOwnProfile({ ...profile, phone: values.phone?.trim() });
    } catch (error) {
      return fail(failureText(error, t('editProfile.saveFailed')));
    }
    const now = useAuthStore.getState();
    if (!now.user || now.user.id !== user?.id) return;
    useSessionStore.getState().syncFromAuth({ displayName: profile.fullname });
    now.patchSession({ user: { ...now.user, ...profile } });
    setFeedback({ tone: 'success', message: t('editProfile.saved') });
  }

  async function pickPicture() {
    if (!useAuthStore.getState().token) return;
    setFeedback(null);
    try {
      const [image] = await pickImages({ allowsEditing: true, aspect: [1, 1], quality: 0.8 });
      const { token } = useAuthStore.getState();
      if (!image || !token) return;
      setUploading(true);
      const picture = await uploadAvatar(token, image);
      if (picture) change({ picture });
      else fail(t('editProfile.uploadFailed'));
    } catch (error) {
      fail(failureText(error, t('editProfile.uploadFailed')));
    } finally {
      setUploading(false);
    }
  }

  return {
    user,
    values,
    change,
    feedback,
    uploading,
    saving: saving.busy,
    save,
    pickPicture: () => picking.run(pickPicture),
  };
}
