export { ProductRecipeScreen as default } from '@/features/stock/recipes/editor/RecipeScreens';
