export { MarketingCalendarScreen as default } from '@/features/marketing/calendar/MarketingCalendarScreen';
