export { CrossSellScreen as default } from '@/features/catalogue/crossSell/CrossSellScreen';
