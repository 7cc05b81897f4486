export { PaymentsReportScreen as default } from '@/features/reports/focusScreens';
