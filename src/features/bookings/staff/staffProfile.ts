import type { BookingStaff } from '../records/setupRecords';

export const STAFF_COLORS = ['#2E7D32', '#1565C0', '#C2185B', '#EF6C00', '#6A1B9A', '#00838F', '#5D4037', '#455A64'];

/** Without somebody, the blank form. */
export const profileValues = (staff?: BookingStaff) => ({
  name: staff?.name ?? '',
  phone: staff?.phone ?? '',
  color: staff?.color || STAFF_COLORS[0],
  active: staff ? !!staff.active : true,
  login: staff?.login_staff_id ?? null,
  services: staff?.product_ids ?? [],
});

/** What a new record and a changed one have in common. */
export const toProfile = ({ name, phone, color, login }: ReturnType<typeof profileValues>) => ({
  name: name.trim(),
  phone: phone.trim() || null,
  color,
  login_staff_id: login,
});

/** An update names the whole profile, also where only the status is to change. */
export const toggled = ({ name, phone = null, color = null, active, login_staff_id = null }: BookingStaff) => ({
  name,
  phone,
  color,
  status: active ? 0 : 1,
  login_staff_id,
});

export const upcomingOf = (staff: BookingStaff): number => Number(staff.upcoming_bookings) || 0;

export const busiestFirst = (a: BookingStaff, b: BookingStaff): number =>
  Number(!!b.active) - Number(!!a.active) || upcomingOf(b) - upcomingOf(a);
