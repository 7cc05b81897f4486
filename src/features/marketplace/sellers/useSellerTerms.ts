import { useAuthStore } from '@/core/session/authStore';
import { useShopProfileQuery } from '@/core/shop/profile';
import { useShopType } from '@/core/shop/shopType';
import { effectiveCommission, sellerShopType } from './rules';

export const useSellerShopType = () => sellerShopType(useShopType());

/** The shop's profile, which contains the default commission of sellers. Null if the profile failed to load. */
export function useShopDefaults() {
  const { data, isError } = useShopProfileQuery(useAuthStore((state) => state.user?.id));
  return data?.form ?? (isError ? null : undefined);
}

export const useCommissionOf = (seller: Parameters<typeof effectiveCommission>[0]) =>
  effectiveCommission(seller, useShopDefaults());
