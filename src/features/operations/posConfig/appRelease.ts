/*
 * Fetches the manifest of the newest app for a feed and keeps it fresh for ten minutes (600,000
 * ms), with one cache entry per feed.
 */
import { useQuery } from '@tanstack/react-query';
import { PRODUCT_SITE } from '@/lib/links/addresses';

export type ReleaseManifest = { url?: string | null; version?: string | null; sizeMb?: number | null };

export const RELEASE_FEEDS = {
  pos: `${PRODUCT_SITE}/pos/android.json`,
  dashboard: `${PRODUCT_SITE}/dashboard/android.json`,
};

/**
 * An HTTP error gives null, whereas a lost connection rejects and becomes a query error.
 */
async function fetchRelease(address: string): Promise<ReleaseManifest | null> {
  const response = await fetch(address, { headers: { accept: 'application/json' } });
  return response.ok ? response.json() : null;
}

export const useAppRelease = (feed: keyof typeof RELEASE_FEEDS) =>
  useQuery({ queryKey: ['app-release', feed], queryFn: () => fetchRelease(RELEASE_FEEDS[feed]), staleTime: 600_000 });
