export { CartsScreen as default } from '@/features/storefront/carts/CartsScreen';
