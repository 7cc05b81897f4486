export { CheckinRosterScreen as default } from '@/features/customers/checkin/CheckinRosterScreen';
