export { BlockedDatesScreen as default } from '@/features/bookings/blockedDates/BlockedDatesScreen';
