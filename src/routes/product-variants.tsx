export { ProductVariantsScreen as default } from '@/features/catalogue/variants/ProductVariantsScreen';
