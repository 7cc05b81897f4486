export { MarketingAutomationsScreen as default } from '@/features/marketing/automations/MarketingAutomationsScreen';
