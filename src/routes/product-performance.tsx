export { ProductPerformanceScreen as default } from '@/features/reports/focusScreens';
