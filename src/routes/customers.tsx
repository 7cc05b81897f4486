export { CustomersScreen as default } from '@/features/customers/records/CustomersScreen';
