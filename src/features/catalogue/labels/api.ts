import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { apiRequest } from '@/core/api/client';
import { recordOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { type CodedProduct, findProducts } from '@/features/catalogue/products/productSearch';
import type { LabelJobRequest, LabelPreviewResult, LabelRenderData, LabelTemplate } from '@/lib/labels/records';
import { rowsOf } from '@/lib/net/reply';
import { productKeys } from '../products/api';

export type LabelProduct = CodedProduct & { is_ingredient?: number };

export type AssignRequest = { all_missing: true } | { product_ids?: number[]; product_variant_ids?: number[] };
type AssignReply = { assigned_count?: number; remaining_missing?: number };

const labelKeys = {
  templates: ['labels', 'templates'] as const,
  previews: ['labels', 'preview'] as const,
  searches: ['labels', 'product-search'] as const,
};
const MOST_BATCHES = 20;

/** A refusal without words gets those of `labelErrorMessage`. */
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

/** `data` is the last result received: also while the next one loads, when that fails, and while there is no job. */
export function useLabelPreviewQuery(job: LabelJobRequest | null) {
  const { data, error, isLoading, refetch } = useQuery({
    queryKey: [...labelKeys.previews, JSON.stringify(job)],
    queryFn: () => fetchPreview(job as LabelJobRequest),
    enabled: !!job,
    retry: false,
  });
  const [last, setLast] = useState(data);
  if (data && data !== last) setLast(data);
  return { data: last, error, isLoading, refetch };
}

export const fetchRenderData = (job: LabelJobRequest) => post<LabelRenderData>('labels/render-data', job);

/** Answers how many were given out. Asked for all that are missing, the back end does a batch at a time. */
export async function assignBarcodes(body: AssignRequest): Promise<number> {
  let count = 0;
  const batches = 'all_missing' in body ? MOST_BATCHES : 1;
  for (let batch = 0; batch < batches; batch++) {
    const reply = await post<AssignReply>('labels/assign-barcodes', body);
    const assigned = Number(reply.assigned_count) || 0;
    count += assigned;
    if (assigned === 0 || Number(reply.remaining_missing) <= 0) break;
  }
  return count;
}

/** Products are read again too: a form filled from an older copy would save the new barcode away. */
export const useAssignBarcodesMutation = () =>
  useWrite(assignBarcodes, [labelKeys.previews, labelKeys.searches, productKeys.all]);

export const labelProductSearch = (term: string) => ({
  queryKey: [...labelKeys.searches, term],
  queryFn: () => findProducts<LabelProduct>(term, ['id', 'product_name', 'sku', 'barcode', 'price', 'is_ingredient']),
});
