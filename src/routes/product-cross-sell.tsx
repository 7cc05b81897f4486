export { ProductCrossSellScreen as default } from '@/features/catalogue/crossSell/ProductCrossSellScreen';
