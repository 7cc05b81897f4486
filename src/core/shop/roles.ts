import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';

export function roleOf(user: UserRecord | null): string {
  if (!user) return '';
  // An account that is not a staff account belongs to the owner.
  return user.auth_type === 'staff' ? String(user.staff_role ?? '').toUpperCase() : 'OWNER';
}

const useRole = () => useAuthStore((state) => roleOf(state.user));

export const useIsOwner = (): boolean => useRole() === 'OWNER';
export const useIsOwnerOrAdmin = (): boolean => ['OWNER', 'ADMIN'].includes(useRole());

/** False for a staff account, even with the role "OWNER". */
export const useIsAccountOwner = (): boolean => useAuthStore((state) => state.user?.auth_type !== 'staff');

export const useIsCashier = (): boolean => useRole() === 'CASHIER';
