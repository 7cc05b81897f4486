export { PaymentMethodsScreen as default } from '@/features/money/paymentMethods/PaymentMethodsScreen';
