export { ShopLinksScreen as default } from '@/features/storefront/links/ShopLinksScreen';
