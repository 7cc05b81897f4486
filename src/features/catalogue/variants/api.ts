import { useQuery, useQueryClient } from '@tanstack/react-query';
import { featureCall } from '@/core/api/featureCall';
import { useWrite } from '@/core/api/useWrite';
import { productKeys, VARIANTS_KEY } from '@/features/catalogue/products/api';
import { STOCK_ALERTS_KEY } from '@/features/catalogue/products/stockAlertsApi';
import { rowsOf } from '@/lib/net/responseBody';

type OptionValue = { id: number; value: string; code?: string | null; swatch?: string | null; image_url?: string | null };
export type OptionAxis = { id: number; name: string; values: OptionValue[] };

export type ProductVariantRecord = {
  id: number;
  product_id: number;
  product_variant_name: string;
  sku?: string | null;
  barcode?: string | null;
  price: number;
  /** Null if the variant uses the cost of its product. */
  cost_price?: number | null;
  stock: number;
  weight?: number | null;
  /** The back end sends this in several formats, so read it with `isOn`. */
  is_active?: unknown;
  /** False if the variant does not come from the options of the product. Its name is then free text. */
  is_matrix?: boolean;
  has_history?: boolean;
  /** The variant's value for each option of the product, in the order of the options. */
  option_values?: { option_id: number; value_id: number; value: string; swatch?: string | null }[] | null;
};

export type VariantMatrix = {
  product: { id: number; product_name: string; sku?: string | null; price: number };
  options: OptionAxis[];
  variants: ProductVariantRecord[];
  summary?: Partial<Record<'matrix_variants' | 'legacy_variants' | 'inactive_variants', number>>;
  limits?: { max_axes?: number; max_combinations?: number };
};

export type VariantMatrixRequest = {
  options: { id?: number; name: string; values: (Omit<OptionValue, 'id'> & { id?: number })[] }[];
  sku_pattern: string;
  /** The initial values of new variants. */
  defaults?: Partial<Record<'price' | 'stock' | 'cost_price' | 'weight', number>>;
  adopt?: { variant_id: number; values: string[] }[];
};

export type ChangeKind = 'add' | 'keep' | 'reactivate' | 'rename' | 'adopt' | 'deactivate' | 'remove';

export type VariantMatrixPlan = {
  summary: Partial<Record<ChangeKind | 'combinations', number>> & { unchanged?: boolean };
  add?: { name: string; sku?: string | null; price?: number }[];
  deactivate?: { variant_id: number; name: string }[];
  remove?: { variant_id: number; name: string }[];
  warnings?: { code: string; message?: string }[];
};

type ApplyResult = { plan?: VariantMatrixPlan; matrix?: VariantMatrix; stock?: { error?: { code?: string; message?: string } } };

/** The new values of one variant. A missing field keeps its stored value. `stock` is the new stock, not the difference. */
export type VariantBulkRow = Pick<ProductVariantRecord, 'id'> &
  Partial<Pick<ProductVariantRecord, 'price' | 'cost_price' | 'stock' | 'sku' | 'barcode' | 'weight'>> & { is_active?: boolean };

export const variantLabels = (variant: ProductVariantRecord): string[] => rowsOf(variant.option_values).map(({ value }) => value);

export const matrixKey = (productId: number) => [...VARIANTS_KEY, Number(productId)];
const pathOf = (productId: number) => `products/${productId}/variant-matrix`;
const STALE = [productKeys.all, ['stocks'], [STOCK_ALERTS_KEY]];
export const staleAfterSave = (productId: number) => [matrixKey(productId), ...STALE];

const withLists = (matrix: VariantMatrix): VariantMatrix => ({
  ...matrix,
  options: rowsOf(matrix.options).map((axis) => ({ ...axis, values: rowsOf(axis.values) })),
  variants: rowsOf(matrix.variants),
});

export async function fetchMatrix(productId: number) {
  const errorText = 'Unable to load variants';
  const { data } = await featureCall<VariantMatrix | undefined>(pathOf(productId), errorText);
  if (!data?.product) throw new Error(errorText);
  return withLists(data);
}

export const useVariantMatrixQuery = (productId: number, enabled = true) =>
  useQuery({ queryKey: matrixKey(productId), queryFn: () => fetchMatrix(productId), enabled: enabled && !!productId });

/** Requests a preview of the changes that the new options would make to the variants. Saves nothing. */
export async function previewMatrix(productId: number, body: VariantMatrixRequest): Promise<VariantMatrixPlan> {
  const errorText = 'Unable to preview variants';
  const { data } = await featureCall<VariantMatrixPlan | undefined>(`${pathOf(productId)}/preview`, errorText, {
    method: 'POST',
    body,
  });
  if (!data?.summary) throw new Error(errorText);
  return data;
}

export function useApplyMatrixMutation(productId: number) {
  const cache = useQueryClient();
  return useWrite(async (request: VariantMatrixRequest): Promise<ApplyResult> => {
    const body = { ...request, request_id: `vm-${productId}-${Date.now()}` };
    const result = await featureCall<ApplyResult | undefined>(pathOf(productId), 'Unable to apply variants', {
      method: 'PUT',
      body,
    }).then(
      ({ data }) => data ?? {},
      (failure) => {
        // The write may be saved although its response is lost. Re-read the options, so that the page shows what was saved.
        cache.invalidateQueries({ queryKey: matrixKey(productId) });
        throw failure;
      },
    );
    if (result.matrix?.product) cache.setQueryData(matrixKey(productId), withLists(result.matrix));
    else await cache.invalidateQueries({ queryKey: matrixKey(productId) });
    return result;
  }, STALE);
}

export async function saveVariants(productId: number, rows: VariantBulkRow[], note: string) {
  const body = { rows, note: note.trim() || undefined, request_id: `grid-${productId}-${Date.now()}` };
  const { data } = await featureCall<{ updated?: number } | undefined>(`${pathOf(productId)}/bulk`, 'Unable to save variants', {
    method: 'PUT',
    body,
  });
  return data?.updated ?? rows.length;
}

export const useBulkVariantsMutation = (productId: number) =>
  useWrite((rows: VariantBulkRow[], note: string) => saveVariants(productId, rows, note), staleAfterSave(productId));
