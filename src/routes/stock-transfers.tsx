export { StockTransfersScreen as default } from '@/features/stock/transfers/list/StockTransfersScreen';
