export { KitchenReportScreen as default } from '@/features/operations/kitchen/KitchenReportScreen';
