export { MembershipsScreen as default } from '@/features/customers/loyalty/MembershipsScreen';
