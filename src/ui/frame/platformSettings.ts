import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { textOf } from '@/lib/net/responseBody';

export type PlatformSettings = { maintenance_mode: boolean; announcement: string | null; signups_enabled: boolean };

const DEFAULTS: PlatformSettings = { maintenance_mode: false, announcement: '', signups_enabled: true };

/** Settings and announcements that the platform's operator sets for all shops. */
export const usePlatformSettings = () =>
  useQuery({
    queryKey: ['platform-settings'],
    queryFn: async (): Promise<PlatformSettings> => {
      const { data } = await apiRequest<Partial<PlatformSettings>>('platform/settings');
      return { ...DEFAULTS, ...data, announcement: textOf(data?.announcement) };
    },
    staleTime: 60_000,
    gcTime: 300_000,
  });
