export { StockInScreen as default } from '@/features/stock/records/StockInScreen';
