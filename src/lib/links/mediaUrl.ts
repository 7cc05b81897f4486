import { baseAddress, joinAddress } from '../net/http';

/** Host and bucket where the shops' files are stored, a setting of the build. Without it the server hands them out itself. */
export const MEDIA_STORAGE = process.env.EXPO_PUBLIC_MEDIA_STORAGE ?? '';

/** Where a stored picture or file is loaded from: the back end keeps a key, or the whole address of what lies elsewhere. */
export function mediaUrl(server: string, stored: unknown): string | undefined {
  const value = String(stored ?? '').trim();
  const base = MEDIA_STORAGE ? baseAddress(`https://${MEDIA_STORAGE}`) : `${server}media/`;
  return value ? joinAddress(base, value) : undefined;
}
