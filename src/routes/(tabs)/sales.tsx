export { SalesScreen as default } from '@/features/orders/SalesScreen';
