export { GroupsScreen as default } from '@/features/catalogue/categories/GroupsScreen';
