import { useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/core/session/authStore';
import { resolveMediaUrl } from './media';
import { shopProfileQuery } from './profile';

/**
 * Returns the shop's name and logo for headers and the menu. Sends no request: uses the shop profile if a page has loaded it, and
 * otherwise the session.
 */
export function useShopIdentity(): { shopName?: string; logoUri?: string } {
  const userId = useAuthStore((state) => state.user?.id);
  const shop = useAuthStore((state) => state.shop);
  const profile = useQuery({ ...shopProfileQuery(userId), enabled: false }).data?.form;
  const logoSource = profile ?? shop;
  return {
    shopName: profile?.shop_name || shop?.shop_name || undefined,
    logoUri: resolveMediaUrl(logoSource?.shop_profile_picture || logoSource?.shop_logo_url),
  };
}
