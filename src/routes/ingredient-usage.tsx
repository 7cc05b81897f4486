export { IngredientUsageScreen as default } from '@/features/stock/recipes/usage/IngredientUsageScreen';
