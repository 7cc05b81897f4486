export { CustomerSegmentsScreen as default } from '@/features/customers/segments/CustomerSegmentsScreen';
