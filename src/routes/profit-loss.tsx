export { ProfitLossScreen as default } from '@/features/reports/ProfitLossScreen';
