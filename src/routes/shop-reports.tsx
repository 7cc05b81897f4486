export { ShopReportsScreen as default } from '@/features/marketplace/reports/ShopReportsScreen';
