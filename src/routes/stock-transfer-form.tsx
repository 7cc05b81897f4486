export { StockTransferFormScreen as default } from '@/features/stock/transfers/form/StockTransferFormScreen';
