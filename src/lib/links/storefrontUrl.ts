import { STOREFRONT_HOST } from './addresses';

/** The public address of a shop's online store. None without a user name. */
export function storefrontUrl(username?: string | null, query: Record<string, string> = {}): string | null {
  const name = username?.trim();
  if (!name) return null;
  const asked = String(new URLSearchParams(query));
  return `https://${encodeURIComponent(name)}.${STOREFRONT_HOST}/${asked && `?${asked}`}`;
}
