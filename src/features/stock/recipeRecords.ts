export const INGREDIENT_UNITS = ['g', 'ml', 'pcs'] as const;
export type BaseUnit = (typeof INGREDIENT_UNITS)[number];

/** A unit and its size in base units. For example, "kg" has the factor 1000 if the base unit is "g". */
export type UnitOption = { unit: string; factor: number };

/** The units that the user can choose for a line of a recipe. */
export const LINE_UNITS: Record<BaseUnit, UnitOption[]> = {
  g: [
    { unit: 'mg', factor: 0.001 },
    { unit: 'g', factor: 1 },
    { unit: 'kg', factor: 1000 },
  ],
  ml: [
    { unit: 'ml', factor: 1 },
    { unit: 'cl', factor: 10 },
    { unit: 'l', factor: 1000 },
  ],
  pcs: [
    { unit: 'pcs', factor: 1 },
    { unit: 'dozen', factor: 12 },
  ],
};

export type RecipeUse = { recipe_id: number; name: string; qty_per_batch: number | null };

/** An ingredient. Quantities are in the base unit `unit`, and `cost_price` is the cost of one base unit. */
export type IngredientRecord = {
  id: number;
  name: string;
  unit: BaseUnit;
  sku: string | null;
  cost_price: number | null;
  reorder_point: number | null;
  stock: number;
  stock_value?: number | null;
  stock_mode: string;
  is_low: boolean;
  is_out: boolean;
  used_in_recipes?: number;
  /** Only the response for a single ingredient contains this field. */
  used_in?: RecipeUse[];
};

export type IngredientSummary = { total: number; low: number; out: number };

export type IngredientPage = {
  rows: IngredientRecord[];
  summary: IngredientSummary;
  paging: { has_next_page?: boolean; page_total?: number; item_total?: number };
  page: number;
};

export type IngredientSaveBody = Pick<IngredientRecord, 'name' | 'unit' | 'cost_price' | 'reorder_point'> & {
  sku?: string | null;
  opening_stock?: number;
};

/** The quantity of an ingredient for one batch. */
export type RecipeLine = {
  ingredient_id: number;
  name: string;
  unit: BaseUnit;
  qty: number;
  note: string | null;
  unit_cost?: number | null;
  stock: number;
};

type Costing = { theoretical_cost: number | null; cost_complete: boolean; margin_pct: number | null };
type Portions = { servings_available: number | null; limiting_ingredient: { name: string } | null };

export type RecipeRecord = Costing &
  Portions & {
    id: number;
    yield_qty: number;
    waste_pct: number;
    notes: string | null;
    lines: RecipeLine[];
    margin: number | null;
  };

export type RecipeSaveBody = {
  variant_id: number | null;
  yield_qty: number;
  waste_pct: number;
  notes?: string;
  lines: { ingredient_id: number; qty: number; unit: string; note?: string }[];
};

/** The product, variant or add-on option that a recipe belongs to. */
type Dish = { id: number; name: string; price: number | null; cost_price?: number | null };

export type ProductRecipeData = {
  product: Dish;
  recipe: RecipeRecord | null;
  variants: (Dish & { recipe: RecipeRecord | null })[];
};

export type AddonRecipeData = { addon_detail: Dish; recipe: RecipeRecord | null };

export type StockPolicy = 'ALLOW' | 'BLOCK';
export type RecipeSettings = { stock_policy?: StockPolicy; supported?: boolean };

export type RecipeName = { recipe_id: number; product_id: number; name: string; variant_name: string | null };
export type CanMakeRow = RecipeName & Portions;
export type CostReportRow = RecipeName & Costing & { price: number | null; current_cost_price: number | null };

export type CostReportSummary = {
  recipes: number;
  average_margin_pct: number | null;
  incomplete_cost: number;
  products_without_recipe: number;
};

export type CostReport = { rows: CostReportRow[]; summary: CostReportSummary | null };

export type ApplyCostArgs = {
  /** Leave this out to apply the costs of all recipes. */
  recipeIds?: number[];
  /** If false, the back end saves nothing and returns a preview. */
  confirm: boolean;
};

export type ApplyCostItem = {
  recipe_id: number;
  name: string;
  /** "UPDATE" means that the cost will change. Any other value means that the back end skips the recipe. */
  action: string;
  reason?: string | null;
  current_cost_price: number | null;
  new_cost_price: number | null;
};

export type ApplyCostResult = { dry_run: boolean; items: ApplyCostItem[]; will_update?: number; updated?: number };

export type UsageReportRow = {
  ingredient_id: number;
  name: string;
  unit: BaseUnit;
  used: number;
  used_cost: number;
  /** The quantity that was used beyond the available stock. */
  shortfall: number;
  shortfall_events: number;
  purchased: number;
  adjusted_in?: number;
  adjusted_out?: number;
  opname_delta?: number;
  current_stock: number;
  is_low: boolean;
};

export type UsageReportSummary = { ingredients: number; used_cost: number; shortfall_events: number };

export type UsageReport = {
  rows: UsageReportRow[];
  summary: UsageReportSummary | null;
  range: { date_from: string; date_to: string };
};
