import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useDelayedPreview } from '@/ui/hooks/useDelayedPreview';
import { type ProductTiersView, previewTiers, useClearTiersMutation, useSaveTiersMutation, type WholesaleWarning } from './api';
import type { TierLadderRow } from './TierLadder';
import { checkDraft, type DraftTier, tierUnitPrice, toDraftTiers, type WholesaleTier } from './tierRules';

/** The product's own ladder, or a variant's by its id. */
type Scope = 'product' | number;
type Outcome = { done: 'saved' | 'cleared'; error?: undefined } | { done?: undefined; error: unknown };

/** Until the back end has answered: only it knows the margin. */
function ownFigures({ min_qty, discount_type, value }: WholesaleTier, base: number): TierLadderRow {
  const price = tierUnitPrice(discount_type, value, base);
  return { min_qty, price, savings_percent: base > 0 ? Math.round(((base - price) * 1000) / base) / 10 : null };
}

/** The ladders of one product while they are edited. Each scope keeps its draft until that is saved or discarded. */
export function useTierDrafts(productId: number, product: ProductTiersView) {
  const saveTiers = useSaveTiersMutation(productId);
  const clearTiers = useClearTiersMutation(productId);
  const { busy, run } = useOneAtATime();
  const [chosen, setScope] = useState<Scope>('product');
  const [drafts, setDrafts] = useState<Partial<Record<Scope, DraftTier[]>>>({});
  const [disableLegacy, setDisableLegacy] = useState(true);
  const [outcome, setOutcome] = useState<Outcome>();
  const [savedWarnings, setSavedWarnings] = useState<WholesaleWarning[]>([]);

  const variant = product.variants.find(({ variant_id }) => Number(variant_id) === chosen);
  const variantId = variant && Number(variant.variant_id);
  // A variant that is gone meanwhile gives way to the product, and its draft is never saved as the product's.
  const scope: Scope = variantId ?? 'product';
  const { tiers, price } = variant ?? product;
  const base = Number(price) || 0;
  const legacy = !variant && product.source === 'legacy' ? (tiers.find((tier) => tier.legacy) ?? tiers[0]) : undefined;
  const saved = toDraftTiers(tiers);
  const isEditing = drafts[scope] !== undefined;
  const rows = drafts[scope] ?? saved;
  const check = checkDraft(rows, base);

  const asked = isEditing && check.valid && rows.length > 0;
  const preview = useDelayedPreview(
    asked ? { product_id: productId, tiers: check.inputs, variant_id: variantId } : null,
    previewTiers,
    600,
  ).data?.[0];

  function setRows(draft: DraftTier[] | undefined) {
    setOutcome(undefined);
    setDrafts((all) => ({ ...all, [scope]: draft }));
  }

  const write = (done: 'saved' | 'cleared', work: () => Promise<WholesaleWarning[]>) =>
    run(async () => {
      setOutcome(undefined);
      try {
        setSavedWarnings(await work());
        setRows(undefined);
        setOutcome({ done });
      } catch (error) {
        setOutcome({ error });
      }
    });

  return {
    scope,
    setScope,
    variant,
    base,
    tiers,
    hasSaved: saved.length > 0,
    legacy,
    disableLegacy,
    setDisableLegacy,
    rows,
    setRows,
    check,
    isEditing,
    ladder: preview?.tiers.length ? preview.tiers : check.inputs.map((tier) => ownFigures(tier, base)),
    warnings: isEditing ? (preview?.warnings ?? []) : savedWarnings,
    busy,
    outcome,
    /** The older price goes only while its switch is in sight, which it is not over an empty ladder. */
    save: () =>
      write('saved', () =>
        saveTiers({ tiers: check.inputs, variantId, disableLegacy: !!legacy && disableLegacy && rows.length > 0 }),
      ),
    clear: () => write('cleared', () => clearTiers(variantId).then(() => [])),
  };
}

export type TierDrafts = ReturnType<typeof useTierDrafts>;
