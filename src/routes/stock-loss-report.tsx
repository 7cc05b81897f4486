export { LossReportScreen as default } from '@/features/stock/adjustments/LossReportScreen';
