export { FlashSalesScreen as default } from '@/features/marketing/flashSales/FlashSalesScreen';
