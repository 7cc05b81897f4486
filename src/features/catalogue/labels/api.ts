/*
 * Sends the label requests to the back end and defines how their results are cached. The POST
 * requests go through `post`, which unwraps the record and throws if the back end refuses, so
 * callers get either data or an error for `labelErrorMessage`. Assigning barcodes invalidates the
 * previews and searches, because both can contain barcodes that have just changed.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { type CodedProduct, findProducts } from '@/features/catalogue/products/productSearch';
import { useKept } from '@/kit/hooks/useKept';
import type { LabelJobRequest, LabelPreviewResult, LabelRenderData, LabelTemplate } from '@/lib/labels/records';
import { rowsOf } from '@/lib/net/responseBody';
import { productKeys } from '../products/api';

export type LabelProduct = CodedProduct & { is_ingredient?: number };

/**
 * `assignBarcodes` tells the two forms apart by the presence of `all_missing`, and repeats the
 * request only for that form.
 */
export type AssignRequest = { all_missing: true } | { product_ids?: number[]; product_variant_ids?: number[] };
type AssignResponse = { assigned_count?: number; remaining_missing?: number };

const labelKeys = {
  templates: ['labels', 'templates'] as const,
  previews: ['labels', 'preview'] as const,
  searches: ['labels', 'product-search'] as const,
};
/**
 * Ends the loop even if the back end keeps reporting missing barcodes. With 10 assigned per
 * response, one call assigns at most 200.
 */
const MAX_BATCHES = 20;

/** The fallback text is empty, so that `labelErrorMessage` chooses the text. */
const post = async <Data>(path: string, body: object) => recordOf<Data>(await apiRequest(path, { method: 'POST', body }), '');

export const useLabelTemplatesQuery = (enabled = true) =>
  useQuery({
    queryKey: labelKeys.templates,
    queryFn: async () => rowsOf((await apiRequest<LabelTemplate[]>('labels/templates')).data),
    staleTime: 600_000,
    enabled,
  });

async function fetchPreview(job: LabelJobRequest): Promise<LabelPreviewResult> {
  const result = await post<LabelPreviewResult>('labels/preview', job);
  return { ...result, items: rowsOf(result.items), blocking: rowsOf(result.blocking), skipped: result.skipped ?? [] };
}

/** Keeps the last preview in `data` until the next preview has loaded, even if `job` is null. */
export function useLabelPreviewQuery(job: LabelJobRequest | null) {
  // The serialised job is part of the key, so a change of copies, policy or template starts a
  // separate query with its own cache entry.
  const { data, error, isLoading, isSuccess, refetch } = useQuery({
    queryKey: [...labelKeys.previews, JSON.stringify(job)],
    // `enabled` stops the query from starting by itself while `job` is null, which is what the
    // cast relies on. `refetch` ignores `enabled`, so call it only with a job.
    queryFn: () => fetchPreview(job as LabelJobRequest),
    enabled: !!job,
    retry: false,
  });
  // Only `data` is kept. `error` and `isSuccess` describe the current job, so check `isSuccess`
  // before treating `data` as its result.
  return { data: useKept(data), error, isLoading, isSuccess, refetch };
}

export const fetchRenderData = (job: LabelJobRequest) => post<LabelRenderData>('labels/render-data', job);

export async function assignBarcodes(body: AssignRequest): Promise<number> {
  let count = 0;
  // The back end assigns all missing barcodes in batches, so repeat the request.
  const batches = 'all_missing' in body ? MAX_BATCHES : 1;
  for (let batch = 0; batch < batches; batch++) {
    const response = await post<AssignResponse>('labels/assign-barcodes', body);
    const assigned = Number(response.assigned_count) || 0;
    count += assigned;
    // Responses of 50, 50 and 0 assigned end the loop after three requests with a count of 100. If
    // `remaining_missing` is absent, the comparison with NaN is false, and the loop runs until a
    // batch assigns nothing or the limit is reached.
    if (assigned === 0 || Number(response.remaining_missing) <= 0) break;
  }
  return count;
}

/** A barcode is a field of the product, so assigning barcodes also invalidates the products. */
export const useAssignBarcodesMutation = () =>
  useWrite(assignBarcodes, [labelKeys.previews, labelKeys.searches, productKeys.all]);

export const labelProductSearch = (term: string) => ({
  queryKey: [...labelKeys.searches, term],
  queryFn: () => findProducts<LabelProduct>(term, ['id', 'product_name', 'sku', 'barcode', 'price', 'is_ingredient']),
});
