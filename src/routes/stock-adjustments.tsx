export { StockAdjustmentsScreen as default } from '@/features/stock/adjustments/StockAdjustmentsScreen';
