import { joinAddress } from './http';

/** The back end's server hands out uploaded files from this folder. */
const FOLDER = 'media/';

/** Where a stored picture or file is loaded from: the back end keeps a key, or the whole address of what lies elsewhere. */
export function mediaUrl(server: string, stored: unknown): string | undefined {
  const value = String(stored ?? '').trim();
  return value ? joinAddress(server + FOLDER, value) : undefined;
}
