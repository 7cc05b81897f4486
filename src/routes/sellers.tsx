export { SellersScreen as default } from '@/features/marketplace/sellers/SellersScreen';
