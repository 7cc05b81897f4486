export { ShopProfileScreen as default } from '@/features/settings/shopProfile/ShopProfileScreen';
