export { StockSalesScreen as default } from '@/features/stock/records/StockSalesScreen';
