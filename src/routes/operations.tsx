export { OperationsScreen as default } from '@/features/reports/focusScreens';
