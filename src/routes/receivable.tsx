export { ReceivableScreen as default } from '@/features/orders/credit/ReceivableScreen';
