export { ShippingOptionsScreen as default } from '@/features/storefront/shipping/ShippingOptionsScreen';
