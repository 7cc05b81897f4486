/*
 * Keeps the recipe book of a shop: which ingredients a dish uses, what a portion costs and how
 * many can be made. Both the sample data and the PUT routes write through saveRecipe, which
 * validates the body, converts quantities to the ingredient's own unit and stores one recipe per
 * dish. Reads go the other way: a recipe row is joined with its products and with the result of
 * figuresOf when it is asked for, so costs follow the current product rows. The routes start from
 * cookOf, which supplies the shop that later lookups are limited to. Cost prices of dishes change
 * only through the apply-cost route.
 */
import { type BaseUnit, LINE_UNITS } from '@/features/stock/recipeRecords';
import { byLine } from '../../books/stockBook';
import { RECIPES } from '../../data/recipes';
import { bodyOf, type Domain, invalid, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';
import type { Fields } from '../catalogue/productWrites';
import { cookOf, type DishTable, dishOf, figuresOf, fullNameOf, ingredientsOf, namesOf, recipeOf, recipesOf } from './recipeBook';

/**
 * Policies pile up as rows, because the settings route adds one on each PUT. The last row is the
 * one in force, and a shop without rows gets ALLOW.
 */
export const stockPolicyOf = (store: Store, shopRow: Row): string =>
  store.where('recipe-settings', 'shop_id', shopRow.id).at(-1)?.stock_policy ?? 'ALLOW';

/**
 * Number.isFinite does not convert its argument, so a numeric string such as "2" is refused along
 * with NaN, Infinity and null.
 */
const isAboveZero = (figure: number) => Number.isFinite(figure) && figure > 0;

/**
 * Creates the recipe of a dish or replaces the one it has. The checks and the conversion of lines
 * finish before the store is touched, so a refused body leaves the old recipe as it was. The
 * defaults cover fields that are left out, but not a yield_qty of null, which fails the check.
 */
function saveRecipe(shop: Shop, shopRow: Row, dish_table: DishTable, dish: Row, body: Fields): Row {
  const { yield_qty = 1, waste_pct = 0, notes = null } = body;
  if (dish.is_ingredient) throw invalid('Bahan baku tidak bisa punya resep');
  if (!isAboveZero(yield_qty) || !(waste_pct >= 0 && waste_pct <= 90)) throw invalid('Periksa hasil dan susut');
  if (!Array.isArray(body.lines) || body.lines.length === 0) throw invalid('Resep butuh sedikitnya satu bahan');

  // Holds product rows rather than the ids that were sent, so duplicates are found by comparing
  // the rows that rowFor returns.
  const seen = new Set<Row>();
  const lines = byLine(body.lines as Fields[], ({ ingredient_id, qty, unit, note = null }) => {
    const ingredient = shop.rowFor(shopRow, 'products', ingredient_id);
    if (!ingredient.is_ingredient || seen.has(ingredient) || !isAboveZero(qty))
      throw invalid(`Periksa ${ingredient.product_name}`);
    seen.add(ingredient);
    const base: BaseUnit = ingredient.ingredient_unit;
    // A line without a unit is read in the ingredient's own unit. A unit that is not listed for
    // that base is refused, since there is no factor to convert it with.
    const input = LINE_UNITS[base].find((option) => option.unit === (unit ?? base));
    if (!input) throw new Refusal(422, 'UNIT_MISMATCH', `${ingredient.product_name} ditakar dalam ${base}`);
    // Round, because 1.005 * 1000 is 1004.9999999999999.
    return { ingredient_id: ingredient.id, qty: Number((qty * input.factor).toPrecision(12)), note };
  });

  const recipe = { shop_id: shopRow.id, dish_table, dish_id: dish.id, yield_qty, waste_pct, notes, lines };
  // Looking up the earlier recipe first keeps one recipe per dish. The new lines replace the old
  // list as a whole, so an ingredient left out of the body disappears from the recipe.
  const before = recipeOf(shop.store, dish_table, dish.id);
  return before ? shop.store.change(before, recipe) : shop.store.add('recipes', recipe);
}

/**
 * Builds the reply for one recipe, or null for a dish without one. Name, unit, cost and stock are
 * read from the product at this moment and are not stored in the recipe line, so each
 * ingredient_id must still lead to a product row.
 */
function shown(store: Store, recipe?: Row) {
  if (!recipe) return null;
  const { id, yield_qty, waste_pct, notes } = recipe;
  const lines = recipe.lines.map((line: Row) => {
    const {
      product_name: name,
      ingredient_unit: unit,
      cost_price: unit_cost,
      stock,
    } = store.find('products', line.ingredient_id)!;
    return { ...line, name, unit, unit_cost, stock };
  });
  return { id, yield_qty, waste_pct, notes, lines, ...figuresOf(store, recipe) };
}

/**
 * The more specific name wins: a variant or add-on name is used when the row has one, and
 * product_name is the fallback.
 */
const asDish = ({ id, price, cost_price, product_name, product_variant_name, addon_detail_name }: Row) => ({
  ...{ id, price, cost_price },
  name: product_variant_name ?? addon_detail_name ?? product_name,
});

/**
 * Works out what apply-cost would do with one recipe, without writing anything. The preview and
 * the real run share this result, so both give the same reasons.
 */
function costChange(store: Store, recipe: Row) {
  const { theoretical_cost: new_cost_price, cost_complete } = figuresOf(store, recipe);
  const current_cost_price = dishOf(store, recipe).cost_price ?? null;
  // The order of the keys is the order of priority, because the first one that holds becomes the
  // reason. A recipe with incomplete costs and a cost of 0 is reported as INCOMPLETE_COST, not
  // ZERO_COST.
  const skips = {
    INCOMPLETE_COST: !cost_complete,
    ZERO_COST: new_cost_price === 0,
    UNCHANGED: new_cost_price === current_cost_price,
  };
  // When nothing holds, find returns undefined, the empty array takes its place and reason falls
  // back to null, which means UPDATE.
  const [reason = null] = Object.entries(skips).find(([, holds]) => holds) ?? [];
  const action = reason ? 'SKIP' : 'UPDATE';
  return { recipe_id: recipe.id, name: fullNameOf(store, recipe), action, reason, current_cost_price, new_cost_price };
}

/**
 * Feeds the sample recipes through saveRecipe, so they obey the same rules as a request. The shop,
 * its products, variants and add-ons must be in the store before this runs, because a name that is
 * not found throws.
 */
function addSampleRecipes(shop: Shop) {
  const { store } = shop;
  const [shopRow] = store.where('shops', 'shop_username', 'kenanga');
  const named = (table: string, column: string, name: string) =>
    store.where(table, 'shop_id', shopRow.id).find((row) => row[column] === name);
  for (const [dish, yield_qty, waste_pct, batch] of RECIPES) {
    // The sample quantities carry no unit, so saveRecipe takes them in the ingredient's own unit.
    const lines = Object.entries(batch).map(([name, qty]) => ({
      ingredient_id: named('products', 'product_name', name)!.id,
      qty,
    }));
    const save = (table: DishTable, row: Row) => saveRecipe(shop, shopRow, table, row, { yield_qty, waste_pct, lines });
    // "A / B" means variant B, which is looked up by its own name within the shop. A name without
    // the slash is tried as a product first and then as an add-on.
    const [name, variant] = dish.split(' / ');
    const product = named('products', 'product_name', name);
    if (variant) save('product-variants', named('product-variants', 'product_variant_name', variant)!);
    else if (product) save('products', product);
    else save('addon-details', named('addon-details', 'addon_detail_name', name)!);
  }
}

/** The recipes of dishes, their cost, and the number of portions that can be made. */
export const recipes: Domain = (shop) => {
  const { api, store } = shop;
  addSampleRecipes(shop);
  /** Returns the recipes of a shop. Leaves out the recipes of add-on options, because these options have no cost price. */
  const menuOf = (shopRow: Row) => recipesOf(store, shopRow).filter((recipe) => recipe.dish_table !== 'addon-details');

  api.on(['GET', 'PUT'], '/recipes/settings', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    if (c.req.method === 'PUT') {
      const { stock_policy } = await bodyOf(c);
      if (stock_policy !== 'ALLOW' && stock_policy !== 'BLOCK') throw invalid('Aturan stok tidak dikenal');
      // Adds a row instead of changing the last one. stockPolicyOf reads the newest row, so the
      // reply below already shows the new policy.
      store.add('recipe-settings', { shop_id: shopRow.id, stock_policy });
    }
    return c.json(ok({ stock_policy: stockPolicyOf(store, shopRow), supported: true }));
  });

  api.on(['GET', 'PUT'], '/recipes/product/:id', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    const product = shop.rowFor(shopRow, 'products', c.req.param('id'));
    const ownVariants = store.live('product-variants', 'product_id', product.id);
    if (c.req.method === 'PUT') {
      const body = await bodyOf(c);
      // The search covers just the live variants of this product, so a variant_id of another
      // product ends in the 404 below. A body without variant_id writes the recipe of the product
      // itself.
      const variant = ownVariants.find(({ id }) => id === body.variant_id);
      if (body.variant_id && !variant) throw new Refusal(404, 'NOT_FOUND', 'Varian tidak ditemukan');
      saveRecipe(shop, shopRow, variant ? 'product-variants' : 'products', variant ?? product, body);
    }
    // Read after the save, so a PUT answers with the recipe as it was stored, in the same shape as
    // a GET.
    const variants = ownVariants.map((row) => ({
      ...asDish(row),
      recipe: shown(store, recipeOf(store, 'product-variants', row.id)),
    }));
    return c.json(ok({ product: asDish(product), recipe: shown(store, recipeOf(store, 'products', product.id)), variants }));
  });

  api.on(['GET', 'PUT'], '/recipes/addon-detail/:id', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    const option = shop.rowFor(shopRow, 'addon-details', c.req.param('id'));
    if (c.req.method === 'PUT') saveRecipe(shop, shopRow, 'addon-details', option, await bodyOf(c));
    return c.json(ok({ addon_detail: asDish(option), recipe: shown(store, recipeOf(store, 'addon-details', option.id)) }));
  });

  api.delete('/recipes/:id', (c) => {
    store.remove(shop.rowFor(cookOf(shop, c).shop, 'recipes', c.req.param('id')));
    return c.json(ok(null));
  });

  api.get('/recipes/can-make', (c) =>
    c.json(ok(menuOf(cookOf(shop, c).shop).map((recipe) => ({ ...namesOf(store, recipe), ...figuresOf(store, recipe) })))),
  );

  api.get('/recipes/cost-report', (c) => {
    const shopRow = cookOf(shop, c).shop;
    // Lowest margin first unless margin_desc is asked for. A recipe without a margin is sorted as
    // if its margin were 0.
    const sign = c.req.query('sort') === 'margin_desc' ? -1 : 1;
    const rows = menuOf(shopRow)
      .map((recipe) => {
        const { price, cost_price: current_cost_price } = dishOf(store, recipe);
        return { ...namesOf(store, recipe), ...figuresOf(store, recipe), price, current_cost_price };
      })
      .sort((a, b) => ((a.margin_pct ?? 0) - (b.margin_pct ?? 0)) * sign);
    // Missing margins are dropped here, not counted as 0: margins of 40, null and 60 average 50.
    const margins = rows.flatMap((row) => row.margin_pct ?? []);
    // Ingredients are products too, so they are taken off first. The Set below counts a product
    // once even if several of its variants have recipes: with 10 products, 4 ingredients and
    // recipes for 2 different products, 4 dishes are without a recipe.
    const dishes = store.live('products', 'shop_id', shopRow.id).length - ingredientsOf(store, shopRow).length;
    const summary = {
      recipes: rows.length,
      average_margin_pct: margins.length > 0 ? margins.reduce((sum, margin) => sum + margin) / margins.length : null,
      incomplete_cost: rows.filter((row) => !row.cost_complete).length,
      products_without_recipe: dishes - new Set(rows.map((row) => row.product_id)).size,
    };
    // A limit that is absent, 0 or not a number becomes undefined, and slice then returns the full
    // list. The summary covers the rows before this cut.
    return c.json(ok(rows.slice(0, Number(c.req.query('limit')) || undefined), { summary }));
  });

  api.post('/recipes/apply-cost', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    const { recipe_ids, dry_run, confirm } = await bodyOf(c);
    // Without an array of ids, the request covers the whole menu. An empty array selects nothing.
    // Add-on recipes stay out in both cases, since menuOf has removed them.
    const requestedRecipes = menuOf(shopRow).filter(({ id }) => !Array.isArray(recipe_ids) || recipe_ids.includes(id));
    const items = requestedRecipes.map((recipe) => costChange(store, recipe));
    const updates = items.filter(({ action }) => action === 'UPDATE');
    // Writing needs dry_run to be exactly false and confirm to be exactly true. A body that leaves
    // out dry_run gets a preview.
    if (dry_run !== false) return c.json(ok({ dry_run: true, items, will_update: updates.length }));
    if (confirm !== true) throw invalid('Perubahan harga modal belum dikonfirmasi');
    // The new prices were worked out before this loop, so the writes match the items in the reply.
    for (const { recipe_id, new_cost_price } of updates)
      store.change(dishOf(store, store.find('recipes', recipe_id)!), { cost_price: new_cost_price });
    return c.json(ok({ dry_run: false, items, updated: updates.length }));
  });
};
