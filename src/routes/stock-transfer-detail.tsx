export { StockTransferDetailScreen as default } from '@/features/stock/transfers/StockTransferDetailScreen';
