export { OverviewScreen as default } from '@/features/reports/focusScreens';
