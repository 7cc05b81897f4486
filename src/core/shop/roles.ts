import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';

/**
 * Returns the role in capitals. The owner's own account has the role "OWNER". Empty without a user, and for staff without a role.
 */
export function roleOf(user: UserRecord | null): string {
  if (!user) return '';
  return user.auth_type === 'staff' ? String(user.staff_role ?? '').toUpperCase() : 'OWNER';
}

const useRole = () => useAuthStore((state) => roleOf(state.user));

export const useIsOwner = (): boolean => useRole() === 'OWNER';
export const useIsOwnerOrAdmin = (): boolean => ['OWNER', 'ADMIN'].includes(useRole());

/**
 * False for each staff account, even with the role "OWNER". True for the owner's own account, and also if no user is signed in.
 */
export const useIsAccountOwner = (): boolean => useAuthStore((state) => state.user?.auth_type !== 'staff');

export const useIsCashier = (): boolean => useRole() === 'CASHIER';
