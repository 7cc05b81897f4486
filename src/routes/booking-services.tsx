export { BookingServicesScreen as default } from '@/features/bookings/services/BookingServicesScreen';
