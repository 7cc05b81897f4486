export { BlogsScreen as default } from '@/features/storefront/blog/BlogsScreen';
