export { ResellersScreen as default } from '@/features/catalogue/pricing/ResellersScreen';
