/*
 * Loads the announcements that match the shop's plan and type, and chooses an icon and colour for
 * each level. The plan and type come from the signed-in shop and go into both the cache key and
 * the request, so a change of either leads to its own cached list.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { withQuery } from '@/core/api/withQuery';
import { useAuthStore } from '@/core/session/authStore';
import { textOf } from '@/lib/net/responseBody';

/** An announcement of the platform to its shops. */
export type PlatformBroadcast = {
  id: number;
  title: string;
  body: string;
  /** "critical", "warning" or any other text. */
  level?: string | null;
  dismissible?: boolean;
  starts_at?: string | null;
};

/** `color` is the name of a theme colour that also has a soft variant for backgrounds. */
export function broadcastStyle({ level }: PlatformBroadcast) {
  if (level === 'critical') return { icon: 'alert-circle', color: 'danger' } as const;
  if (level === 'warning') return { icon: 'alert-triangle', color: 'warning' } as const;
  // Also covers a missing level and any level not named above.
  return { icon: 'volume-2', color: 'accent' } as const;
}

type Subscription = { plan_code?: string | null } | null | undefined;

export function useBroadcastsQuery() {
  const shop = useAuthStore((state) => state.shop);
  // A missing shop, subscription or plan code all become null, so they share one cache key.
  const plan = (shop?.subscription as Subscription)?.plan_code ?? null;
  const shopType = shop?.shop_type ?? null;
  return useQuery({
    queryKey: ['broadcasts', plan, shopType],
    queryFn: async () => {
      const path = withQuery('platform/broadcasts', { plan, shop_type: shopType });
      // The texts are converted before the filter, so it judges what would be displayed. A row
      // with only a title or only a body stays; one with neither is dropped.
      return listOf<PlatformBroadcast>(await apiRequest(path), 'Unable to load announcements')
        .map((row) => ({ ...row, title: textOf(row.title), body: textOf(row.body) }))
        .filter(({ title, body }) => title || body);
    },
    staleTime: 60_000,
    gcTime: 300_000,
  });
}
