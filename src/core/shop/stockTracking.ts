import type { ShopRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { isSwitchedOn } from '@/lib/shop/shopModules';

/** Bookings and rentals keep no stock; digital shops only where they asked for it; everyone else does. */
export function isStockTracked(shop: ShopRecord | null): boolean {
  const type = String(shop?.shop_type ?? '').toUpperCase();
  if (type === 'BOOKING' || type === 'RENTAL') return false;
  return type !== 'DIGITAL' || Boolean(Number(shop?.is_use_stock));
}

/** Whether stock counts and stock pages mean anything for this shop. */
export const useStockTracked = (): boolean => useAuthStore((state) => isStockTracked(state.shop));

/** The shop's own stock switch, whatever its type. */
export const useShopUsesStockModule = (): boolean => useAuthStore((state) => isSwitchedOn(state.shop?.is_use_stock));
