import { formatIdr } from '@/lib/numbers/money';
import { percentText } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/recipes';
import type { RecipeName } from '../recipeRecords';

/** The highest number of portions that is shown in a warning colour. */
export const FEW_PORTIONS = 10;

export const rupiahOrDash = (amount: number | null | undefined): string => (amount == null ? '-' : formatIdr(amount));

export const percentOrDash = (percent: number | null | undefined, locale: AppLocale): string =>
  percent == null ? '-' : percentText(percent, locale, 1);

export const recipeName = ({ name, variant_name }: RecipeName): string => (variant_name ? `${name} / ${variant_name}` : name);

export const portionsTone = (count: number) => (count === 0 ? 'danger' : count <= FEW_PORTIONS ? 'warning' : 'success');

/** Returns the key of the text that says why the cost of a recipe does not replace the cost price of its product. */
export const skipKey = (reason?: string | null): string =>
  `recipes.apply.skip.${reason === 'INCOMPLETE_COST' || reason === 'ZERO_COST' ? reason : 'UNCHANGED'}`;
