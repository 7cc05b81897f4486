export { CalendarsScreen as default } from '@/features/bookings/calendars/CalendarsScreen';
