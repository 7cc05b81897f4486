import { matching } from '@/lib/text/search';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/operations/pins';
import type { StaffPinState } from '../../devices/api';

export const canSetPin = (member: StaffPinState): boolean => member.eligible && member.active;
export const isPinSet = (member: StaffPinState): boolean => member.has_pin && !member.too_short;
const needsPin = (member: StaffPinState) => canSetPin(member) && !isPinSet(member);

export const PIN_FILTERS = {
  all: () => true,
  nopin: needsPin,
  locked: (member: StaffPinState) => member.locked,
};
export type PinFilter = keyof typeof PIN_FILTERS;

/** Returns the position in the list: locked PINs, missing or too short PINs, other active staff, inactive staff. */
function rankOf(member: StaffPinState): number {
  if (member.locked) return 0;
  if (needsPin(member)) return 1;
  return member.active ? 2 : 3;
}

/** Filters and sorts the staff. The search finds names and roles. A role is found by its code and by its label. */
export function filterStaff(
  staff: StaffPinState[],
  filter: PinFilter,
  search: string,
  labelOfRole: (role?: string | null) => string,
) {
  const textsOf = ({ staff_name, staff_username, staff_role }: StaffPinState) => [
    [staff_name, staff_username, staff_role].join(' '),
    labelOfRole(staff_role),
  ];
  return [...matching(staff.filter(PIN_FILTERS[filter]), search, textsOf)].sort((a, b) => rankOf(a) - rankOf(b));
}

export function statusChip(member: StaffPinState): { key: string; tone: StatusTone } {
  if (!member.active) return { key: 'pin.status.inactive', tone: 'neutral' };
  if (member.locked) return { key: 'pin.status.locked', tone: 'danger' };
  if (!member.eligible) return { key: 'pin.status.notEligible', tone: 'neutral' };
  if (member.too_short) return { key: 'pin.status.tooShort', tone: 'warning' };
  return member.has_pin ? { key: 'pin.status.hasPin', tone: 'success' } : { key: 'pin.status.noPin', tone: 'warning' };
}

/** Returns the key of the text below the role of a staff member. `when` is the time that the text contains. */
export function secondLine(member: StaffPinState): { key: string; when?: string | null; danger?: boolean } | undefined {
  if (member.locked && member.locked_until) return { key: 'pin.lockedUntil', when: member.locked_until, danger: true };
  if (member.active && !member.eligible)
    return { key: member.staff_role === 'ADMIN' ? 'pin.adminNeedsSetting' : 'pin.roleNotAllowed' };
  if (member.too_short) return { key: 'pin.needsLonger' };
  return member.has_pin ? { key: 'pin.lastUsed', when: member.last_used_at } : undefined;
}

/** Returns the choices for the length of a session, in hours: the usual lengths and the saved length. */
export const sessionChoices = (saved: number): number[] => [...new Set([4, 8, 12, 24, saved])].sort((a, b) => a - b);
