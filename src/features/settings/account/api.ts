import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import type { PickedImage } from '@/platform/files/pickImages';
import { postFile } from '@/ui/media/upload';

/** Gives the back end's own words for its success, if it has any. */
async function changePassword(body: { old_password: string; password: string }): Promise<string | undefined> {
  const reply = await apiRequest('change-password', { method: 'POST', body });
  dataOf(reply, '');
  return reply.message;
}

/** After a lost reply it says so: the old password may be gone. */
export const useChangePassword = () => useWrite(changePassword, []);

type OwnProfile = { fullname: string; username: string; phone?: string; profile_picture?: string };

export async function saveOwnProfile(body: OwnProfile) {
  dataOf(await apiRequest('user', { method: 'POST', body }), '');
}

type Stored = { key?: unknown; file?: { key?: unknown } };

/** The key under which the picture is stored; none when the reply names none, whatever its status. */
export async function uploadAvatar(token: string, { uri, fileName, mimeType }: PickedImage): Promise<string | undefined> {
  const file = { uri, name: fileName || `avatar-${Date.now()}.jpg`, type: mimeType || 'image/jpeg' };
  const reply = (await postFile(token, file, 'users')).body as (Stored & { data?: Stored }) | null | undefined;
  const keys = [reply?.data?.key, reply?.key, reply?.data?.file?.key, reply?.file?.key];
  return keys.find((key): key is string => typeof key === 'string' && key !== '');
}
