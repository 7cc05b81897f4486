export { ProductWholesaleScreen as default } from '@/features/catalogue/wholesale/ProductWholesaleScreen';
