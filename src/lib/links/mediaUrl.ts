import { baseAddress, joinAddress } from '../net/http';

/** The host and the bucket that store the shops' files, such as "files.test/shops". */
export const MEDIA_STORAGE = process.env.EXPO_PUBLIC_MEDIA_STORAGE ?? '';

/** Returns the address of a stored file. The back end stores a path, or the whole address if the file is on another server. */
export function mediaUrl(server: string, stored: unknown): string | undefined {
  const value = String(stored ?? '').trim();
  const base = MEDIA_STORAGE ? baseAddress(`https://${MEDIA_STORAGE}`) : `${server}media/`;
  return value ? joinAddress(base, value) : undefined;
}
