import type { StaffRole } from '@/core/shop/codes';
import '@/texts/operations/staffs';

/** All roles of staff, in the order in which the form offers them. */
export const ROLES: StaffRole[] = ['CASHIER', 'ADMIN', 'KITCHEN', 'OWNER'];

export const roleLabel = (role: string | null | undefined, t: (key: string) => string): string =>
  ROLES.includes(role as StaffRole) ? t(`staffs.role.${role}`) : role || '-';
