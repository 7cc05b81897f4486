export { StockTransferDetailScreen as default } from '@/features/stock/transfers/detail/StockTransferDetailScreen';
