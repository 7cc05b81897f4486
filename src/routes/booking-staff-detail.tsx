export { BookingStaffDetailScreen as default } from '@/features/bookings/staff/BookingStaffDetailScreen';
