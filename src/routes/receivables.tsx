export { ReceivablesScreen as default } from '@/features/orders/credit/ReceivablesScreen';
