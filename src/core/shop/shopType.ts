import { useAuthStore } from '@/core/session/authStore';

/** Returns the type of the shop in capitals, such as "BOOKING", "FNB" or "RENTAL". Empty without a shop. */
export const useShopType = (): string => useAuthStore(({ shop }) => String(shop?.shop_type ?? '').toUpperCase());
