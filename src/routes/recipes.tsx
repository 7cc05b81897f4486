export { RecipesScreen as default } from '@/features/stock/recipes/hub/RecipesScreen';
