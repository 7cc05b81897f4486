import { useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/core/session/authStore';
import { resolveMediaUrl } from './media';
import { shopProfileQuery } from './profile';

export function useShopIdentity(): { shopName?: string; logoUri?: string } {
  const userId = useAuthStore((state) => state.user?.id);
  const shop = useAuthStore((state) => state.shop);
  // Send no request here: use the profile only if a page has already loaded it.
  const profile = useQuery({ ...shopProfileQuery(userId), enabled: false }).data?.form;
  const logoSource = profile ?? shop;
  return {
    shopName: profile?.shop_name || shop?.shop_name || undefined,
    logoUri: resolveMediaUrl(logoSource?.shop_profile_picture || logoSource?.shop_logo_url),
  };
}
