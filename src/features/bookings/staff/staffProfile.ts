import type { BookingStaff } from '../records/setupRecords';

export const STAFF_COLORS = ['#2E7D32', '#1565C0', '#C2185B', '#EF6C00', '#6A1B9A', '#00838F', '#5D4037', '#455A64'];

export const upcomingOf = (staff: BookingStaff): number => Number(staff.upcoming_bookings) || 0;

export const busiestFirst = (a: BookingStaff, b: BookingStaff): number =>
  Number(!!b.active) - Number(!!a.active) || upcomingOf(b) - upcomingOf(a);
