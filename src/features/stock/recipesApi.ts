import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import type { RequestOptions } from '@/core/api/client';
import { type ApiEnvelope, filledRecordOf, recordOf } from '@/core/api/envelope';
import { featureCall } from '@/core/api/featureCall';
import { fetchAllPages } from '@/core/api/fetchAllPages';
import { isResultUnknown } from '@/core/api/send';
import { byPageTotal, usePagedQuery } from '@/core/api/usePagedQuery';
import { useWrite } from '@/core/api/useWrite';
import { withQuery } from '@/core/api/withQuery';
import { productKeys, VARIANTS_KEY } from '@/features/catalogue/products/api';
import { rowsOf } from '@/lib/net/responseBody';
import type {
  AddonRecipeData,
  ApplyCostArgs,
  ApplyCostResult,
  CanMakeRow,
  CostReport,
  IngredientPage,
  IngredientRecord,
  IngredientSaveBody,
  ProductRecipeData,
  RecipeSaveBody,
  RecipeSettings,
  StockPolicy,
  UsageReport,
} from './recipeRecords';

export type CostSort = 'margin_asc' | 'margin_desc';
type IngredientFilter = { search: string; low: boolean; limit?: number };
type OptionalId = number | null | undefined;

export const recipeKeys = { all: ['recipes'] as const, settings: ['recipes', 'settings'] as const };

const NUMBER_FIELD =
  /^(price|stock|qty|used|shortfall|purchased|margin|reorder_point|stock_value|qty_per_batch|servings_available|opname_delta|adjusted_\w+|(unit|used|theoretical)_cost|\w+_(price|pct|qty|stock))$/;

/** Converts texts such as "15000.00" into numbers, because the app compares these values and adds them up. */
function withNumbers(value: unknown, name = ''): unknown {
  if (typeof value === 'string') return NUMBER_FIELD.test(name) && value.trim() ? Number(value) : value;
  if (Array.isArray(value)) return value.map((each) => withNumbers(each));
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, withNumbers(each, key)]));
}

const requestRecipes = async (path: string, fallback: string, options?: RequestOptions) =>
  withNumbers((await featureCall(path, fallback, options)).raw) as ApiEnvelope;

const requestRecord = async <Data>(path: string, fallback: string, options?: RequestOptions) =>
  recordOf<Data>(await requestRecipes(path, fallback, options), fallback);

const fetchRecord = async <Data>(path: string, fallback: string) =>
  filledRecordOf<Data>(await requestRecipes(path, fallback), fallback);

const responseRows = <Row>(response: ApiEnvelope) => rowsOf(response.data as Row[]);

export const useRecipeSettingsQuery = () =>
  useQuery({
    queryKey: recipeKeys.settings,
    queryFn: () => requestRecord<RecipeSettings>('recipes/settings', 'Unable to load recipe settings'),
  });

async function fetchIngredients({ search, low, limit }: IngredientFilter, page: number): Promise<IngredientPage> {
  const path = withQuery('ingredients', { page, limit, search: search.trim(), low: Number(low) });
  const response = await requestRecipes(path, 'Unable to load ingredients');
  const summary = { total: 0, low: 0, out: 0, ...(response.summary as object) };
  return { rows: responseRows(response), summary, paging: response.metadata ?? {}, page };
}

async function fetchEveryIngredient(filter: IngredientFilter): Promise<IngredientPage> {
  const pages: IngredientPage[] = [];
  const rows = await fetchAllPages(async ({ page, limit }) => {
    const pageData = await fetchIngredients({ ...filter, limit }, page);
    pages.push(pageData);
    return {
      rows: pageData.rows,
      meta: { has_next_page: pageData.paging.has_next_page || Number(pageData.paging.page_total) > page },
    };
  });
  return { ...pages[0], rows };
}

/** Loads one page of ingredients. Without a page number, loads all ingredients. */
export const useIngredientsQuery = ({ search, low, page, limit = 20 }: IngredientFilter & { page?: number }) =>
  useQuery({
    queryKey: ['recipes', 'ingredients', search, low, page, limit],
    queryFn: () => (page ? fetchIngredients({ search, low, limit }, page) : fetchEveryIngredient({ search, low })),
    placeholderData: keepPreviousData,
  });

export const useIngredientsInfiniteQuery = ({ search, low, limit = 20 }: IngredientFilter) =>
  usePagedQuery(
    ['recipes', 'ingredient-pages', search, low, limit],
    async (page) => {
      const { rows, paging, summary } = await fetchIngredients({ search, low, limit }, page);
      return byPageTotal({ data: rows, metadata: paging, summary });
    },
    { placeholderData: keepPreviousData },
  );

export const fetchIngredient = (id: OptionalId) =>
  fetchRecord<IngredientRecord>(`ingredients/${id}`, 'Unable to load the ingredient');

export const useIngredientDetailQuery = (id: OptionalId, enabled = true) =>
  useQuery({ queryKey: ['recipes', 'ingredient', id], queryFn: () => fetchIngredient(id), enabled: enabled && !!id });

/** Loads all ingredients, because the recipe editor offers only the ingredients in this list. */
export function useIngredientOptionsQuery() {
  const query = useIngredientsQuery({ search: '', low: false });
  return { ...query, data: query.data?.rows };
}

async function fetchProductRecipe(productId: number): Promise<ProductRecipeData> {
  const data = await fetchRecord<ProductRecipeData>(`recipes/product/${productId}`, 'Unable to load the recipe');
  return { ...data, variants: rowsOf(data.variants) };
}

/** Returns the same type as `fetchProductRecipe`, because add-ons and products share one editor. */
async function fetchAddonRecipe(addonDetailId: number): Promise<ProductRecipeData> {
  const path = `recipes/addon-detail/${addonDetailId}`;
  const { addon_detail, recipe } = await fetchRecord<AddonRecipeData>(path, 'Unable to load the add-on recipe');
  return { product: addon_detail, recipe, variants: [] };
}

export type RecipeKind = 'product' | 'addon';

export const fetchRecipes = (kind: RecipeKind, id: number) => (kind === 'addon' ? fetchAddonRecipe(id) : fetchProductRecipe(id));

export const useProductRecipeQuery = (productId: number) =>
  useQuery({ queryKey: ['recipes', 'product', productId], queryFn: () => fetchProductRecipe(productId) });

export const useAddonRecipeQuery = (addonDetailId: number) =>
  useQuery({ queryKey: ['recipes', 'addon-detail', addonDetailId], queryFn: () => fetchAddonRecipe(addonDetailId) });

export function saveRecipe(kind: RecipeKind, id: number, { variant_id, ...body }: RecipeSaveBody) {
  if (kind === 'addon')
    return requestRecipes(`recipes/addon-detail/${id}`, 'Unable to save the add-on recipe', { method: 'PUT', body });
  return requestRecipes(`recipes/product/${id}`, 'Unable to save the recipe', { method: 'PUT', body: { variant_id, ...body } });
}

export const useCostReportQuery = (sort: CostSort) =>
  useQuery({
    queryKey: ['recipes', 'cost-report', sort],
    queryFn: async (): Promise<CostReport> => {
      const response = await requestRecipes(`recipes/cost-report?sort=${sort}&limit=100`, 'Unable to load the margin report');
      return { rows: responseRows(response), summary: (response.summary as CostReport['summary']) ?? null };
    },
  });

export const useCanMakeQuery = () =>
  useQuery({
    queryKey: ['recipes', 'can-make'],
    queryFn: async () => responseRows<CanMakeRow>(await requestRecipes('recipes/can-make', 'Unable to load what you can make')),
  });

export const useUsageReportQuery = ({ from, to }: { from: string; to: string }) =>
  useQuery({
    queryKey: ['recipes', 'usage', from, to],
    queryFn: async (): Promise<UsageReport> => {
      const requestedRange = { date_from: from, date_to: to };
      const response = await requestRecipes(withQuery('recipes/usage-report', requestedRange), 'Unable to load the usage report');
      const { summary, range } = response as Partial<UsageReport>;
      return { rows: responseRows(response), summary: summary ?? null, range: range ?? requestedRange };
    },
    placeholderData: keepPreviousData,
  });

export function useUpdateRecipeSettingsMutation() {
  const cache = useQueryClient();
  return useWrite(async (stock_policy: StockPolicy) => {
    try {
      const saved = await requestRecord('recipes/settings', 'Unable to save recipe settings', {
        method: 'PUT',
        body: { stock_policy },
      });
      cache.setQueryData(recipeKeys.settings, saved);
    } catch (error) {
      // The back end may have saved the setting although the response was lost, so re-read the setting.
      if (isResultUnknown(error)) cache.invalidateQueries({ queryKey: recipeKeys.settings });
      throw error;
    }
  }, []);
}

/** The query keys to invalidate when a cost changes. An ingredient is also a product, so the products contain its cost too. */
export const STALE_WITH_COST = [recipeKeys.all, productKeys.all, VARIANTS_KEY, ['stock-products']];

export const saveIngredient = ({ id, payload: body }: { id?: number; payload: IngredientSaveBody }) =>
  requestRecipes(id ? `ingredients/${id}` : 'ingredients', 'Unable to save the ingredient', {
    method: id ? 'PUT' : 'POST',
    body,
  });

export const useDeleteIngredientMutation = () =>
  useWrite(
    (id: number) => requestRecipes(`ingredients/${id}`, 'Unable to delete the ingredient', { method: 'DELETE' }),
    STALE_WITH_COST,
  );

export const useDeleteRecipeMutation = () =>
  useWrite(
    (id: number) => requestRecipes(`recipes/${id}`, 'Unable to delete the recipe', { method: 'DELETE' }),
    [recipeKeys.all],
  );

async function applyCost({ recipeIds = [], confirm }: ApplyCostArgs): Promise<ApplyCostResult> {
  const body = { ...(recipeIds.length > 0 && { recipe_ids: recipeIds }), dry_run: !confirm, ...(confirm && { confirm }) };
  const result = await requestRecord<ApplyCostResult>('recipes/apply-cost', 'Unable to apply recipe costs', {
    method: 'POST',
    body,
  });
  return { ...result, items: rowsOf(result.items) };
}

export function useApplyCostMutation() {
  const write = useWrite(applyCost, STALE_WITH_COST);
  return (args: ApplyCostArgs) => (args.confirm ? write(args) : applyCost(args));
}
