import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';

/** "OWNER" for the owner's own account too; empty for nobody, and for staff without a role. */
export function roleOf(user: UserRecord | null): string {
  if (!user) return '';
  return user.auth_type === 'staff' ? String(user.staff_role ?? '').toUpperCase() : 'OWNER';
}

const useRole = () => useAuthStore((state) => roleOf(state.user));

export const useIsOwner = (): boolean => useRole() === 'OWNER';
export const useIsOwnerOrAdmin = (): boolean => ['OWNER', 'ADMIN'].includes(useRole());

/** The owner's own account, and so nobody signed in too: no staff login counts, whatever its role. */
export const useIsAccountOwner = (): boolean => useAuthStore((state) => state.user?.auth_type !== 'staff');

export const useIsCashier = (): boolean => useRole() === 'CASHIER';
