export { BlogCategoriesScreen as default } from '@/features/storefront/blog/BlogCategoriesScreen';
