export { BookingCalendarScreen as default } from '@/features/bookings/calendar/BookingCalendarScreen';
