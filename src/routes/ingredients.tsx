export { IngredientsScreen as default } from '@/features/stock/recipes/ingredients/IngredientsScreen';
