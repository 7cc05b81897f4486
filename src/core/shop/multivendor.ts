import { useAuthStore } from '@/core/session/authStore';
import { isSwitchedOn } from '@/lib/shop/shopModules';

/** Whether the shop is a marketplace with several sellers. */
export const useMultivendorEnabled = (): boolean => useAuthStore((state) => isSwitchedOn(state.shop?.is_multivendor));
export const useMultivendorFlag = useMultivendorEnabled;
