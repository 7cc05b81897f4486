export { SalesPerformanceScreen as default } from '@/features/reports/focusScreens';
