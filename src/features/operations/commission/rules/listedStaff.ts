import { type StaffAccount, staffNameOf } from '../../staff/api';
import { type CommissionSettings, hasOwnRules, nameOf, type StaffRules } from '../records';

export type Member = StaffRules & { name: string };

/** Returns the staff accounts, followed by staff who are only in `overrides`. */
export function listedStaff(accounts: StaffAccount[], overrides: CommissionSettings['staff_overrides']): Member[] {
  const members = new Map<number, Member>(
    accounts.map((staff) => [Number(staff.id), { id: staff.id, name: staffNameOf(staff) }]),
  );
  for (const entry of overrides) {
    const id = Number(entry.staff_id);
    members.set(id, { id, name: members.get(id)?.name ?? nameOf(entry), rules: hasOwnRules(entry) ? entry : undefined });
  }
  return [...members.values()];
}
