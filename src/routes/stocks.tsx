export { StocksScreen as default } from '@/features/stock/records/StocksScreen';
