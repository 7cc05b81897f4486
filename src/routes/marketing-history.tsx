export { MarketingHistoryScreen as default } from '@/features/marketing/history/MarketingHistoryScreen';
