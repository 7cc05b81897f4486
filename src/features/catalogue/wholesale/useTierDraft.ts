/*
 * Manages the tiers of one product or variant while they are shown, edited, saved or cleared. The
 * first change opens a record form, and from then on its rows replace the saved ones. Each render
 * checks the rows; valid ones are sent for a delayed preview, and local figures fill in until it
 * arrives. Saving and clearing share `write`, which records the outcome.
 */
import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useDelayedPreview } from '@/ui/hooks/useDelayedPreview';
import {
  ladderRecord,
  type ProductTiersView,
  previewTiers,
  useClearTiersMutation,
  type VariantTiersView,
  type WholesaleWarning,
} from './api';
import type { TierLadderRow } from './TierLadder';
import { checkDraft, type DraftTier, tierUnitPrice, toDraftTiers, type WholesaleTier } from './tierRules';

/**
 * The optional undefined fields let callers read `done` and `error` without first finding out
 * which case it is.
 */
type Outcome = { done: 'saved' | 'cleared'; error?: undefined } | { done?: undefined; error: unknown };

/** Calculates a row of the price list, for use without a preview. The cost is unknown here, so this row has no margin. */
function calculateRow({ min_qty, discount_type, value }: WholesaleTier, regularPrice: number): TierLadderRow {
  const price = tierUnitPrice(discount_type, value, regularPrice);
  // The percentage has one decimal: from 9000 to 8500, 500 * 1000 / 9000 is 55.6, rounded to 56,
  // thus 5.6. Without a regular price, there is nothing to divide by, so the result is null.
  return {
    min_qty,
    price,
    savings_percent: regularPrice > 0 ? Math.round(((regularPrice - price) * 1000) / regularPrice) / 10 : null,
  };
}

/** Returns the saved wholesale tiers, or a draft as soon as the user has changed something. */
export function useTierDraft(productId: number, product: ProductTiersView, variant?: VariantTiersView) {
  const clearTiers = useClearTiersMutation(productId);
  const { busy, run } = useOneAtATime();
  const [chosenDisableLegacy, setDisableLegacy] = useState<boolean>();
  const [outcome, setOutcome] = useState<Outcome>();
  const [savedWarnings, setSavedWarnings] = useState<WholesaleWarning[]>([]);

  // `ladderRecord` compares this id strictly with a number, so it must be converted. It is
  // undefined for the product's own tiers.
  const variantId = variant && Number(variant.variant_id);
  const ladder = variant ?? product;
  const { tiers } = ladder;
  // A missing price becomes 0, which `checkDraft` treats as unknown.
  const regularPrice = Number(ladder.price) || 0;
  // Only the product itself can have the older price. If no tier is marked as such, the source
  // decides, and the first tier is taken.
  const legacy = variant
    ? undefined
    : (tiers.find((tier) => tier.legacy) ?? (product.source === 'legacy' ? tiers[0] : undefined));
  // By default, saving the first tiers removes the older wholesale price.
  const disableLegacy = chosenDisableLegacy ?? product.source === 'legacy';
  // If the form contains no tiers, the switch for the older price is hidden, and `ladderRecord` keeps this price.
  const form = useRecordForm(ladderRecord(productId, { variantId, disablesLegacy: !!legacy && disableLegacy }));
  // Tiers marked as legacy are left out, so `hasSaved` is false if there is nothing else.
  const saved = toDraftTiers(tiers);
  const isEditing = form.modal.open;
  const rows = isEditing ? form.values.rows : saved;
  const tierCheck = checkDraft(rows, regularPrice);

  const needsPreview = isEditing && tierCheck.valid && rows.length > 0;
  const preview = useDelayedPreview(
    needsPreview ? { product_id: productId, tiers: tierCheck.inputs, variant_id: variantId } : null,
    previewTiers,
    600,
  ).data?.[0];

  // The first change opens the form with the saved tiers before the draft replaces its rows. Later
  // changes must not open it again.
  function setRows(draft: DraftTier[]) {
    setOutcome(undefined);
    if (!isEditing) form.edit(ladder);
    form.set({ rows: draft });
  }
  function discard() {
    setOutcome(undefined);
    form.close();
  }

  const write = (done: 'saved' | 'cleared', action: () => Promise<WholesaleWarning[]>) =>
    run(async () => {
      setOutcome(undefined);
      try {
        // The form closes only after the action has succeeded. If it fails, the draft stays open
        // for another attempt. Closing also switches `warnings` from those of the preview to those
        // stored here.
        setSavedWarnings(await action());
        form.close();
        setOutcome({ done });
      } catch (error) {
        setOutcome({ error });
      }
    });

  return {
    variant,
    regularPrice,
    tiers,
    hasSaved: saved.length > 0,
    legacy,
    disableLegacy,
    setDisableLegacy,
    rows,
    setRows,
    discard,
    rowsError: form.fieldErrors.rows,
    tierCheck,
    isEditing,
    ladder: preview?.tiers.length ? preview.tiers : tierCheck.inputs.map((tier) => calculateRow(tier, regularPrice)),
    warnings: isEditing ? (preview?.warnings ?? []) : savedWarnings,
    busy,
    outcome,
    save: () => write('saved', () => form.write() as Promise<WholesaleWarning[]>),
    // Clearing resolves to an empty list, so the warnings of an earlier save disappear.
    clear: () => write('cleared', () => clearTiers(variantId).then(() => [])),
  };
}

export type TierDraft = ReturnType<typeof useTierDraft>;
