export { ProductsScreen as default } from '@/features/catalogue/products/ProductsScreen';
