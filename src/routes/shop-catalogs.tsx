export { ShopCatalogsScreen as default } from '@/features/storefront/catalog/ShopCatalogsScreen';
