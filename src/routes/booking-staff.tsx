export { BookingStaffScreen as default } from '@/features/bookings/staff/BookingStaffScreen';
