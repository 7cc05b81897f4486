export { CommissionReportScreen as default } from '@/features/operations/commission/report/CommissionReportScreen';
