import { apiRequest } from '@/core/api/client';
import { dataOf, filledRecordOf } from '@/core/api/envelope';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { useSessionStore } from '@/core/session/displayStore';
import type { PickedImage } from '@/platform/files/pickImages';
import { postFile } from '@/ui/media/upload';

/** Resolves to the success message of the back end, if there is one. */
async function changePassword(body: { old_password: string; password: string }): Promise<string | undefined> {
  const response = await apiRequest('change-password', { method: 'POST', body });
  dataOf(response, '');
  return response.message;
}

/** After a lost response, the error says that the new password may have been saved. */
export const useChangePassword = () => useWrite(changePassword, []);

type OwnProfile = { fullname: string; username?: string; profile_picture: string; phone?: string };

async function fetchOwnUser(): Promise<UserRecord> {
  const { user } = useAuthStore.getState();
  const response = await apiRequest(`users/${user?.id}?$relations=[shop]`);
  return { ...user, ...filledRecordOf<UserRecord>(response, 'Unable to load your profile') };
}

/** Updates the session too, so that the new name and picture appear at once. */
async function saveOwnProfile({ payload }: { payload: Partial<OwnProfile> }) {
  const userBefore = useAuthStore.getState().user;
  dataOf(await apiRequest('user', { method: 'POST', body: payload }), '');
  const { user, patchSession } = useAuthStore.getState();
  if (!user || user.id !== userBefore?.id) return;
  const { phone, ...profile } = payload;
  useSessionStore.getState().syncFromAuth({ displayName: profile.fullname });
  patchSession({ user: { ...user, ...profile } });
}

export const ownProfileRecord = storedRecord({
  /** Keep a missing `username` undefined. An empty text would be sent, and would delete the stored username. */
  values: (user?: UserRecord): OwnProfile => ({
    fullname: user?.fullname ?? '',
    username: user?.username ?? undefined,
    profile_picture: user?.profile_picture ?? '',
  }),
  payload: ({ fullname, username, profile_picture, phone }) => ({
    fullname: fullname.trim(),
    username: username?.trim(),
    phone: phone?.trim() || undefined,
    ...(profile_picture && { profile_picture }),
  }),
  read: fetchOwnUser,
  update: saveOwnProfile,
  stale: [],
});

type Stored = { key?: unknown; file?: { key?: unknown } };

/** Without a key in the response, the upload has failed, even if the status is 200. */
export async function uploadAvatar(token: string, { uri, fileName, mimeType }: PickedImage): Promise<string | undefined> {
  const file = { uri, name: fileName || `avatar-${Date.now()}.jpg`, type: mimeType || 'image/jpeg' };
  const response = (await postFile(token, file, 'users')).body as (Stored & { data?: Stored }) | null | undefined;
  const keys = [response?.data?.key, response?.key, response?.data?.file?.key, response?.file?.key];
  return keys.find((key): key is string => typeof key === 'string' && key !== '');
}
