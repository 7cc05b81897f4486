import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { featureCall } from '@/core/api/featureCall';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { withQuery } from '@/core/api/withQuery';
import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { productKeys } from '../products/api';
import { checkDraft, describeStep, toDraftTiers, type WholesaleTier } from './tierRules';

export type WholesaleWarning = { code: string; min_qty?: number; message?: string };

type Ladder = {
  price?: number;
  /** "legacy" if there is only the older single wholesale price. */
  source?: string;
  tiers: WholesaleTier[];
};
export type VariantTiersView = Ladder & { variant_id: number; name?: string };
export type ProductTiersView = Ladder & { product_name?: string; variants: VariantTiersView[]; max_tiers?: number };

export type TierPreviewRow = {
  product_id: number;
  product_name: string;
  price: number;
  tiers: { min_qty: number; price: number | string; savings_percent?: number; margin_percent?: number | null }[];
  warnings: WholesaleWarning[];
  /** Why the product would be skipped. Missing if the product would get the tiers. */
  error?: string;
};

export type WholesaleOverviewRow = {
  product_id: number;
  product_name: string;
  price: number;
  tier_count: number;
  first_tier?: WholesaleTier | null;
  source?: string;
  /** The number of variants with their own tiers. */
  variant_sets: number;
};

export type BulkTierRequest = { tiers: WholesaleTier[] } & ({ category_id: number } | { product_ids: number[] });
export type BulkApplyResult = {
  applied: unknown[];
  skipped: { product_id: number; reason: string }[];
  warnings: WholesaleWarning[];
};

type OverviewParams = { search: string; only: '' | 'tiered' | 'legacy'; page: number; limit?: number };
export const OVERVIEW_PAGE = 20;

const ROOT = 'wholesale-tiers';
/** Also invalidate the products, because a write can end the older wholesale price, which is stored in the product record. */
const STALE = [[ROOT], productKeys.all];
const productPath = (id: number) => `${ROOT}/products/${id}`;

async function fetchProductTiers(id: number) {
  const fallback = 'Unable to load wholesale tiers';
  const { data, meta } = await featureCall<ProductTiersView>(productPath(id), fallback);
  // Without data, the product would seem to have no tiers, and the next save would delete its tiers.
  if (!isRecord(data) && meta.applicable !== false) throw new Error(fallback);
  const variants = rowsOf(data?.variants).map((variant) => ({ ...variant, tiers: rowsOf(variant.tiers) }));
  const view: ProductTiersView = { ...data, tiers: rowsOf(data?.tiers), variants };
  return { data: view, meta: meta as { max_tiers?: number; applicable?: boolean } };
}

async function fetchOverview({ search, only, page, limit }: OverviewParams) {
  const path = withQuery(`${ROOT}/products`, { page, limit, search: search.trim(), only });
  const { data, meta } = await featureCall<WholesaleOverviewRow[]>(path, 'Unable to load wholesale products');
  return { rows: rowsOf(data), meta };
}

/** Saves the tiers and resolves to the back end's warnings about them. */
async function saveTiers({ id, payload: body }: { id: number; payload: object }) {
  const { data } = await featureCall<{ warnings?: WholesaleWarning[] } | null>(
    productPath(id),
    'Unable to save wholesale tiers',
    { method: 'PUT', body },
  );
  return rowsOf(data?.warnings);
}

type LadderOptions = { variantId?: number; disablesLegacy: boolean };

/** The wholesale tiers of a product, or of one of its variants. */
export const ladderRecord = (productId: number, { variantId, disablesLegacy }: LadderOptions) =>
  storedRecord({
    values: (ladder?: Ladder) => ({ id: productId, rows: toDraftTiers(ladder?.tiers ?? []) }),
    payload: ({ rows }) => ({
      // Check each tier alone. A tier that another device has added might not fit the other tiers, but must not be lost.
      tiers: rows.flatMap((row) => checkDraft([row], 0).inputs),
      ...(variantId && { variant_id: variantId }),
      ...(disablesLegacy && rows.length > 0 && { disable_legacy: true }),
    }),
    rows: {
      rows: {
        identify: (tier) => tier.min_qty,
        sort: (one, other) => Number(one.min_qty) - Number(other.min_qty),
        describeRow: (tier, locale) =>
          describeStep({ ...tier, min_qty: Number(tier.min_qty), value: Number(tier.value) }, locale),
      },
    },
    read: async (id): Promise<Ladder> => {
      const { data } = await fetchProductTiers(id);
      return variantId ? throwIfDeleted(data.variants.find((variant) => Number(variant.variant_id) === variantId)) : data;
    },
    update: saveTiers,
    stale: STALE,
  });

const clearTiers = (productId: number, variant_id?: number | null) =>
  featureCall(withQuery(productPath(productId), { variant_id }), 'Unable to clear wholesale tiers', { method: 'DELETE' });

/** Requests the prices that would result from the tiers. Saves nothing. */
export async function previewTiers(body: BulkTierRequest | { product_id: number; variant_id?: number; tiers: WholesaleTier[] }) {
  const { data } = await featureCall<TierPreviewRow[]>(`${ROOT}/preview`, 'Unable to preview tiers', { method: 'POST', body });
  return rowsOf(data).map((row): TierPreviewRow => ({ ...row, tiers: rowsOf(row.tiers), warnings: rowsOf(row.warnings) }));
}

async function applyTiers(body: BulkTierRequest & { overwrite: boolean; disable_legacy?: true }): Promise<BulkApplyResult> {
  const { data } = await featureCall<Partial<BulkApplyResult> | null>(`${ROOT}/bulk-apply`, 'Unable to apply tiers', {
    method: 'POST',
    body,
  });
  const applied = Array.isArray(data?.applied) ? data.applied : [];
  return { applied, skipped: rowsOf(data?.skipped), warnings: rowsOf(data?.warnings) };
}

export const useProductTiersQuery = (productId: number) =>
  useQuery({ queryKey: [ROOT, 'product', productId], queryFn: () => fetchProductTiers(productId) });

export const useWholesaleOverviewQuery = ({ search, only, page, limit = OVERVIEW_PAGE }: OverviewParams) =>
  useQuery({
    queryKey: [ROOT, 'overview', search, only, page, limit],
    queryFn: () => fetchOverview({ search, only, page, limit }),
    placeholderData: keepPreviousData,
  });

export const useClearTiersMutation = (productId: number) =>
  useWrite((variantId?: number | null) => clearTiers(productId, variantId), STALE);
export const useBulkApplyTiersMutation = () => useWrite(applyTiers, STALE);
