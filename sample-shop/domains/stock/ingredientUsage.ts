/*
 * Takes ingredients from the stock when dishes are sold, returns them when a sale is closed, and
 * reports their usage. `needsOf` turns order lines into amounts per ingredient, for both the check
 * before a sale and the booking after it. Each booking adds a usage row, and the sale line keeps
 * its id. The closing of a sale follows these ids to undo the right rows, and the report adds up
 * what is left.
 */
import { sumOf } from '@/lib/numbers/number';
import type { AddonSelections } from '@/lib/sale/addonRule';
import { readInstant, shopToday } from '@/lib/time/dates';
import { unpacked } from '../../books/bundleFigures';
import { onOrder } from '../../books/orderHooks';
import { isClosed, linesOf } from '../../books/saleRecords';
import { branchFor } from '../../books/stockBook';
import { moveStock, piecesAt } from '../../books/stockLevels';
import { hoursAgo } from '../../data/times';
import { type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import type { Fields } from '../catalogue/productWrites';
import { cookOf, ingredientsOf, isLow, portionOf, recipeOf, recipesOf } from './recipeBook';
import { stockPolicyOf } from './recipes';

/** Returns how much of each ingredient the lines of an order need. */
function needsOf(store: Store, lines: Fields[]): Map<Row, number> {
  // The key is the ingredient's row itself, so amounts from several recipes add up as long as
  // `portionOf` hands out the same row object.
  const needs = new Map<Row, number>();
  // Adds nothing if there is no recipe or if `portions` is not above zero, which includes NaN. An
  // ingredient with a `whole` of 40 and 3 portions adds 120.
  function cook(recipe: Row | undefined, portions: number) {
    for (const { ingredient, whole } of recipe && portions > 0 ? portionOf(store, recipe) : [])
      needs.set(ingredient, (needs.get(ingredient) ?? 0) + whole * portions);
  }
  for (const line of lines) {
    // The recipe of the variant replaces that of the product. They are not added together.
    for (const { product_id, product_varian_id, qty } of unpacked(store, line))
      cook(recipeOf(store, 'product-variants', product_varian_id) ?? recipeOf(store, 'products', product_id), qty);
    // The selections can arrive as JSON text or as an object, and a line without add-ons has none.
    const groups: AddonSelections = (typeof line.addon_data === 'string' ? JSON.parse(line.addon_data) : line.addon_data) ?? {};
    for (const { addon_details = {} } of Object.values(groups))
      for (const [id, pick] of Object.entries(addon_details))
        cook(recipeOf(store, 'addon-details', id), Number(pick?.qty) * line.qty);
  }
  return needs;
}

/**
 * The cost is copied into the usage row, so a later change of the cost price does not alter past
 * figures.
 */
const usageOf = ({ id, shop_id, cost_price }: Row, qty: number, shortfall: number) => ({
  ...{ shop_id, product_id: id, qty, shortfall },
  unit_cost: cost_price ?? 0,
});

/** Adds six weeks of sample usage. If an ingredient is out of stock, today's usage is a shortfall. */
function addSampleUsage(store: Store) {
  const [shopRow] = store.where('shops', 'shop_username', 'kenanga');
  for (const [i, recipe] of recipesOf(store, shopRow).entries())
    for (let days = 0; days < 42; days += 3)
      for (const { ingredient, whole } of portionOf(store, recipe)) {
        // Varies the amount between 2 and 6 portions: the first recipe at day 3 gives 2 + 3 = 5.
        const qty = whole * (2 + ((i + days) % 5));
        const shortfall = ingredient.stock === 0 && days < 2 ? qty : 0;
        store.add('ingredient-usage', { ...usageOf(ingredient, qty, shortfall), created_at: hoursAgo(days * 24) });
      }
}

/** Takes the ingredients of sold dishes from the stock, and reports their usage. */
export const ingredientUsage: Domain = (shop) => {
  const { api, store } = shop;
  addSampleUsage(store);

  onOrder(shop, {
    check({ shopRow, user }, { lines }) {
      if (stockPolicyOf(store, shopRow) !== 'BLOCK') return;
      const branch_id = branchFor(shop, { shop: shopRow, user }).id;
      // The lines of the order are added up together, because two dishes that share an ingredient
      // could each fit the stock while both do not. Needing exactly the whole stock is allowed.
      for (const [{ id, product_name, ingredient_unit }, qty] of needsOf(store, lines)) {
        const stock = piecesAt(store, { product_id: id }, branch_id);
        if (qty > stock)
          throw new Refusal(422, 'INSUFFICIENT_INGREDIENTS', `${product_name} tinggal ${stock} ${ingredient_unit}`);
      }
    },

    // The stock is never negative. Missing ingredients are recorded as a shortfall.
    placed(_order, { branch_id }, details) {
      // Lines are handled one by one, unlike in the check, so that each has its own usage rows and
      // can be undone separately.
      for (const line of details)
        for (const [ingredient, qty] of needsOf(store, [line])) {
          // With 120 needed and 50 in stock, 50 are taken and the shortfall is 70. The usage row
          // still records the full 120.
          const taken = Math.min(qty, piecesAt(store, { product_id: ingredient.id }, branch_id));
          moveStock(store, [{ product_id: ingredient.id, qty: taken }], branch_id, -1);
          const { id } = store.add('ingredient-usage', { ...usageOf(ingredient, qty, qty - taken), portions: line.qty });
          line.usage_ids = [...(line.usage_ids ?? []), id];
        }
      return undefined;
    },

    moved(sale) {
      if (!isClosed(sale.status)) return;
      for (const line of linesOf(store, sale))
        for (const id of line.usage_ids ?? []) {
          // Only portions that were not refunded are undone. With a usage of 120 for 3 portions
          // and one of them refunded, `back` is 120 * 2 / 3 = 80.
          const usage = store.find('ingredient-usage', id)!;
          // Refunded dishes were already cooked, so their ingredients do not return to the stock.
          const portions = line.qty - line.refunded_qty;
          // If a dish was split between two bills, `usage` can also contain the portions of the other bill.
          const back = Math.round((usage.qty * portions) / usage.portions);
          // The part that was missing at the sale never left the stock, so it is deducted first.
          // With 80 to undo and a shortfall of 70, only 10 return to the stock.
          const neverTaken = Math.min(back, usage.shortfall);
          moveStock(store, [{ product_id: usage.product_id, qty: back - neverTaken }], sale.branch_id, 1);
          // The row shrinks by what was undone, so another bill that shares it still finds the
          // right amount per portion.
          store.change(usage, {
            qty: usage.qty - back,
            shortfall: usage.shortfall - neverTaken,
            portions: usage.portions - portions,
          });
        }
    },
  });

  api.get('/recipes/usage-report', (c) => {
    const shopRow = cookOf(shop, c).shop;
    const { date_from, date_to } = c.req.query();
    // A row belongs to the day it had in the shop's time zone. Days are compared as text, and both
    // ends of the range are included.
    function within(table: string, { id }: Row) {
      return store.where(table, 'product_id', id).filter((row) => {
        const day = shopToday(shopRow.timezone, readInstant(row.created_at));
        return day >= date_from && day <= date_to;
      });
    }

    const rows = ingredientsOf(store, shopRow).flatMap((ingredient) => {
      // A usage that was undone completely has a quantity of 0 and is left out, so a canceled sale
      // does not make an ingredient appear in the report.
      const uses = within('ingredient-usage', ingredient).filter((use) => use.qty > 0);
      // Adjustments that belong to a transfer are left out, so they count neither as adjusted in
      // nor as adjusted out.
      const moves = within('stock-adjustments', ingredient).filter((move) => !move.transfer_id);
      if (uses.length + moves.length === 0) return [];
      const movedBy = (isOfKind: (move: Row) => unknown) => sumOf(moves.filter(isOfKind), (move) => move.qty_delta);
      // Any reason other than a purchase or a stock count ends up in `adjusted_in` or
      // `adjusted_out`, depending on its sign.
      const isByHand = (move: Row) => move.reason !== 'PURCHASE' && move.reason !== 'OPNAME';
      const { id, product_name: name, ingredient_unit: unit, stock } = ingredient;
      return {
        ...{ id, ingredient_id: id, name, unit, current_stock: stock, is_low: stock <= 0 || isLow(shopRow, ingredient) },
        used: sumOf(uses, (use) => use.qty),
        used_cost: Math.round(sumOf(uses, (use) => use.qty * use.unit_cost)),
        shortfall: sumOf(uses, (use) => use.shortfall),
        shortfall_events: uses.filter((use) => use.shortfall > 0).length,
        purchased: movedBy((move) => move.reason === 'PURCHASE'),
        adjusted_in: movedBy((move) => isByHand(move) && move.qty_delta > 0),
        adjusted_out: Math.abs(movedBy((move) => isByHand(move) && move.qty_delta < 0)),
        opname_delta: movedBy((move) => move.reason === 'OPNAME'),
      };
    });
    // The total cost adds the rounded costs of the rows, so it matches the sum of the figures
    // shown.
    const summary = {
      ingredients: rows.length,
      used_cost: sumOf(rows, (row) => row.used_cost),
      shortfall_events: sumOf(rows, (row) => row.shortfall_events),
    };
    return c.json(
      ok(
        rows.sort((a, b) => b.used_cost - a.used_cost),
        { summary, range: { date_from, date_to } },
      ),
    );
  });
};
