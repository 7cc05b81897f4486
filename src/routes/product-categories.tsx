export { ProductCategoriesScreen as default } from '@/features/catalogue/categories/ProductCategoriesScreen';
