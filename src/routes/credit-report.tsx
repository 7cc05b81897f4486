export { CreditReportScreen as default } from '@/features/orders/credit/CreditReportScreen';
