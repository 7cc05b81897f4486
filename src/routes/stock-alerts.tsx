export { StockAlertsScreen as default } from '@/features/stock/StockAlertsScreen';
