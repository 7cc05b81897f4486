export { BookingSettingsScreen as default } from '@/features/bookings/settings/BookingSettingsScreen';
