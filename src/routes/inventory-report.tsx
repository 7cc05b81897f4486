export { InventoryReportScreen as default } from '@/features/reports/focusScreens';
