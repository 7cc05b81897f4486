export { StockOpnamesScreen as default } from '@/features/stock/counts/list/StockOpnamesScreen';
