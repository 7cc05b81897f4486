export { StockTransferFormScreen as default } from '@/features/stock/transfers/StockTransferFormScreen';
