export { AppsScreen as default } from '@/features/storefront/apps/AppsScreen';
