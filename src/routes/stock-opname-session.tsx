export { StockOpnameScreen as default } from '@/features/stock/counts/session/StockOpnameScreen';
