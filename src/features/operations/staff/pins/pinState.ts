import { matching } from '@/lib/text/search';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/operations/pins';
import type { StaffPinState } from '../../devices/api';

export const canSetPin = (member: StaffPinState): boolean => member.eligible && member.active;
const needsPin = (member: StaffPinState) => canSetPin(member) && !member.has_pin;

export const PIN_FILTERS = {
  all: () => true,
  nopin: needsPin,
  locked: (member: StaffPinState) => member.locked,
};
export type PinFilter = keyof typeof PIN_FILTERS;

/** Who needs the owner comes first. */
function rankOf(member: StaffPinState): number {
  if (member.locked) return 0;
  if (needsPin(member)) return 1;
  return member.active ? 2 : 3;
}

/** A role is found by its code, and by the word that the row shows for it. */
export function membersShown(
  staff: StaffPinState[],
  filter: PinFilter,
  search: string,
  roleWord: (role?: string | null) => string,
) {
  const textsOf = ({ staff_name, staff_username, staff_role }: StaffPinState) => [
    [staff_name, staff_username, staff_role].join(' '),
    roleWord(staff_role),
  ];
  return [...matching(staff.filter(PIN_FILTERS[filter]), search, textsOf)].sort((a, b) => rankOf(a) - rankOf(b));
}

export function statusChip(member: StaffPinState): { key: string; tone: StatusTone } {
  if (!member.active) return { key: 'pin.status.inactive', tone: 'neutral' };
  if (member.locked) return { key: 'pin.status.locked', tone: 'danger' };
  if (member.has_pin) return { key: 'pin.status.hasPin', tone: 'success' };
  return member.eligible ? { key: 'pin.status.noPin', tone: 'warning' } : { key: 'pin.status.notEligible', tone: 'neutral' };
}

/** The text under a member's role, and the time that it names. */
export function secondLine(member: StaffPinState): { key: string; when?: string | null; danger?: boolean } | undefined {
  if (member.locked && member.locked_until) return { key: 'pin.lockedUntil', when: member.locked_until, danger: true };
  if (member.has_pin) return { key: 'pin.lastUsed', when: member.last_used_at };
  if (member.eligible || !member.active) return undefined;
  return { key: member.staff_role === 'ADMIN' ? 'pin.adminNeedsSetting' : 'pin.roleNotAllowed' };
}

/** The usual lengths of a session, and the shop's own where it is another. */
export const sessionChoices = (saved: number): number[] => [...new Set([4, 8, 12, 24, saved])].sort((a, b) => a - b);
