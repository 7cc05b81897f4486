import { useAuthStore } from '@/core/session/authStore';
import { useShopProfileQuery } from '@/core/shop/profile';
import { effectiveCommission, sellerShopType } from './rules';

export const useSellerShopType = () => useAuthStore((state) => sellerShopType(state.shop?.shop_type));

/** The shop's profile, which has the commission for sellers without one of their own. None while it loads. */
export const useShopDefaults = () => useShopProfileQuery(useAuthStore((state) => state.user?.id)).data?.form;

export const useCommissionOf = (seller: Parameters<typeof effectiveCommission>[0]) =>
  effectiveCommission(seller, useShopDefaults());
