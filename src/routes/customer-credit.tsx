export { CustomerCreditScreen as default } from '@/features/orders/credit/CustomerCreditScreen';
