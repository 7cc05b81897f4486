export { RentalsScreen as default } from '@/features/bookings/rentals/RentalsScreen';
