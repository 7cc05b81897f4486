export { CheckinsScreen as default } from '@/features/customers/checkin/CheckinsScreen';
