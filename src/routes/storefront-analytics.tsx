export { StorefrontAnalyticsScreen as default } from '@/features/storefront/analytics/StorefrontAnalyticsScreen';
