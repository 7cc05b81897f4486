export { CustomerInsightsScreen as default } from '@/features/reports/focusScreens';
