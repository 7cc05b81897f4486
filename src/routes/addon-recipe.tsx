export { AddonRecipeScreen as default } from '@/features/stock/recipes/editor/RecipeScreens';
