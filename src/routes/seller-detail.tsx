export { SellerDetailScreen as default } from '@/features/marketplace/sellers/detail/SellerDetailScreen';
