import type { PosSession } from '@/pos/data/stores';

/** Who serves at the till, and whether by PIN or password. */
export function servingStaff({ user, staff = {}, ...session }: PosSession) {
  const person = user ?? staff;
  return {
    name: person.staff_name || person.fullname || session.fullname || '',
    role: person.staff_role || session.staff_role || '',
    via: session.via === 'pin' || session.session?.via === 'pin' ? 'PIN' : 'PASSWORD',
  };
}

/** "Cashier" for "CASHIER". */
export function roleLabel(role?: string | null): string {
  const [first = '', ...rest] = role?.trim().toLowerCase() ?? '';
  return first.toUpperCase() + rest.join('');
}

export function isKitchenRole({ user, staff, staff_role }: PosSession): boolean {
  const role = user?.staff_role || staff?.staff_role || staff_role;
  return role?.trim().toUpperCase() === 'KITCHEN';
}
