/*
 * Looks up recipes and works out what one portion of a dish uses, costs and earns. A recipe points
 * to its dish by table name and id, and dishOf follows that link for names and prices. portionOf
 * scales the recipe lines down to one portion, and figuresOf combines the result with the stock
 * and cost prices of the ingredients.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { callerForStock } from '../../books/stockBook';
import { type Caller, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Returns the caller. Throws unless the shop is a restaurant and the caller's role may change ingredients and recipes. */
export function cookOf(shop: Shop, c: Context): Caller {
  const caller = callerForStock(shop, c);
  if (caller.shop.shop_type !== 'FNB')
    throw new Refusal(422, 'UNSUPPORTED_STOCK_MODEL', 'Resep hanya untuk toko makanan dan minuman');
  return caller;
}

export const ingredientsOf = (store: Store, shopRow: Row): Row[] =>
  store.live('products', 'shop_id', shopRow.id).filter((row) => row.is_ingredient);

/**
 * A stock of 0 is not low, because callers report it as out. A reorder point of 0 is respected and
 * does not fall back to the shop default, so such a product never counts as low.
 */
export const isLow = (shopRow: Row, { stock, reorder_point }: Row): boolean =>
  stock > 0 && stock <= (reorder_point ?? shopRow.low_stock_default ?? 0);

export type DishTable = 'products' | 'product-variants' | 'addon-details';

/** Returns the product, variant or add-on option that the recipe is for. */
export const dishOf = (store: Store, recipe: Row): Row => store.find(recipe.dish_table, recipe.dish_id)!;

/**
 * A dish id may occur in more than one table, so the table name has to match as well.
 */
export const recipeOf = (store: Store, table: DishTable, id: unknown): Row | undefined =>
  store.live('recipes', 'dish_id', Number(id)).find((recipe) => recipe.dish_table === table);

/** Returns the recipes of a shop, except recipes of deleted dishes. */
export const recipesOf = (store: Store, shopRow: Row): Row[] =>
  store.live('recipes', 'shop_id', shopRow.id).filter((recipe) => {
    // A variant also depends on its product, and an add-on option on its add-on, so a deleted
    // parent hides the recipe too.
    const dish = dishOf(store, recipe);
    const parent = store.find('products', dish?.product_id) ?? store.find('addons', dish?.addon_id);
    return dish && !dish.deleted_at && !parent?.deleted_at;
  });

export function namesOf(store: Store, recipe: Row) {
  const dish = dishOf(store, recipe);
  const product = recipe.dish_table === 'product-variants' ? store.find('products', dish.product_id)! : dish;
  const variant_name: string | null = dish.product_variant_name ?? null;
  return { recipe_id: recipe.id, product_id: product.id, name: product.product_name ?? dish.addon_detail_name, variant_name };
}

export function fullNameOf(store: Store, recipe: Row): string {
  const { name, variant_name } = namesOf(store, recipe);
  return variant_name ? `${name} / ${variant_name}` : name;
}

/** Returns how much of each ingredient one portion needs, including waste. A sold portion lowers the stock by `whole`. */
export const portionOf = (store: Store, { lines, yield_qty, waste_pct }: Row) =>
  (lines as Row[]).map((line) => {
    // A batch with 1,000 of an ingredient, 5 percent waste and 40 portions needs 26.25 per
    // portion, so whole is 26. The minimum of 1 makes even a share of 0.2 lower the stock, and
    // keeps figuresOf from dividing by 0.
    const exact = (line.qty * (1 + waste_pct / 100)) / yield_qty;
    return { ingredient: store.find('products', line.ingredient_id)!, exact, whole: Math.max(1, Math.round(exact)) };
  });

export function figuresOf(store: Store, recipe: Row) {
  const { price } = dishOf(store, recipe);
  const portion = portionOf(store, recipe);
  // Uses the exact amounts, so rounding happens once, on the sum. An unknown cost price counts as
  // 0, and cost_complete then tells that the cost is too low to rely on.
  const cost = Math.round(sumOf(portion, ({ ingredient, exact }) => exact * (ingredient.cost_price ?? 0)));
  // Uses the whole amounts that a sale takes: a stock of 900 at 26 per portion gives 34 servings.
  // The scarcest ingredient sets the limit, and on a tie the first one is named.
  const servings = portion.map(({ ingredient, whole }) => Math.floor(ingredient.stock / whole));
  const fewest = Math.min(...servings);
  return {
    theoretical_cost: cost,
    cost_complete: portion.every(({ ingredient }) => ingredient.cost_price != null),
    margin: price > 0 ? price - cost : null,
    margin_pct: price > 0 ? Math.round(((price - cost) / price) * 10_000) / 100 : null,
    servings_available: fewest,
    limiting_ingredient: { name: portion[servings.indexOf(fewest)].ingredient.product_name },
  };
}
