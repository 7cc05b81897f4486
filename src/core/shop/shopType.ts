import { useAuthStore } from '@/core/session/authStore';

/** "BOOKING", "FNB", "RENTAL" and so on, however the back end writes it; empty without a shop. */
export const useShopType = (): string => useAuthStore(({ shop }) => String(shop?.shop_type ?? '').toUpperCase());
