export { CheckinReportsScreen as default } from '@/features/customers/checkin/CheckinReportsScreen';
