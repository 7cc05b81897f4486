export { redirectSystemPath } from '@/shell/paymentReturn';
