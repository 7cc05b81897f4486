export { BannerScreen as default } from '@/features/storefront/banners/BannerScreen';
