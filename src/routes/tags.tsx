export { TagsScreen as default } from '@/features/catalogue/categories/TagsScreen';
