import type { StaffRole } from '@/core/shop/codes';
import '@/texts/operations/staffs';

/** In the order of the form. */
export const ROLES: StaffRole[] = ['CASHIER', 'ADMIN', 'KITCHEN', 'OWNER'];

/** By their codes. */
export const roleWords = (t: (key: string) => string) =>
  Object.fromEntries(ROLES.map((role) => [role, t(`staffs.role.${role}`)]));

export const roleLabel = (role: string | null | undefined, t: (key: string) => string): string =>
  ROLES.includes(role as StaffRole) ? t(`staffs.role.${role}`) : role || '-';
