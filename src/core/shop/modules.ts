import { useAuthStore } from '@/core/session/authStore';
import { type BusinessModuleKey, isModuleOn } from '@/lib/shop/shopModules';

export const useModuleOn = (key: BusinessModuleKey): boolean => useAuthStore((state) => isModuleOn(state.shop, key));
