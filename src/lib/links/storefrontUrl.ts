/*
 * Builds the address of a shop's online store with an optional query, or returns null if the user
 * name is blank.
 */
import { STOREFRONT_HOST } from './addresses';

export function storefrontUrl(username?: string | null, query: Record<string, string> = {}): string | null {
  const name = username?.trim();
  if (!name) return null;
  const search = String(new URLSearchParams(query));
  return `https://${encodeURIComponent(name)}.${STOREFRONT_HOST}/${search && `?${search}`}`;
}
