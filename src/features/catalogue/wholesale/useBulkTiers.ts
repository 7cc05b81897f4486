/*
 * Manages the form that previews and applies one set of tiers to a category or to chosen products.
 * Both actions pass through `runAction`, which checks the tiers and the target before it sends
 * anything. Every change to the plan clears the feedback, so a preview does not outlive the tiers
 * it was calculated for.
 */
import { useRef, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import '@/texts/catalogue/wholesale';
import { type BulkApplyResult, type BulkTierRequest, previewTiers, type TierPreviewRow, useBulkApplyTiersMutation } from './api';
import { wholesaleErrorMessage } from './errors';
import { checkDraft, type DraftTier } from './tierRules';

type PickedProduct = { id: number; product_name: string };
type Plan = {
  rows: DraftTier[];
  mode: 'category' | 'products';
  categoryId: number | null;
  picked: PickedProduct[];
  overwrite: boolean;
};
type Feedback = { message?: string; preview?: TierPreviewRow[]; result?: BulkApplyResult };

const MAX_PICKED = 500;
const DEFAULT_PLAN: Plan = {
  rows: [
    { min_qty: '10', discount_type: 'PERCENT', value: '5' },
    { min_qty: '50', discount_type: 'PERCENT', value: '10' },
  ],
  mode: 'category',
  categoryId: null,
  picked: [],
  overwrite: true,
};

/**
 * Only the choice of the current mode is sent. The choice of the other mode stays in the plan, so
 * switching back restores it. Null means that nothing is chosen yet.
 */
function targetOf({ mode, categoryId, picked }: Plan) {
  if (mode === 'category') return categoryId ? { category_id: categoryId } : null;
  return picked.length > 0 ? { product_ids: picked.map(({ id }) => id) } : null;
}

/** Holds the form that sets the same wholesale tiers for many products. */
export function useBulkTiers() {
  const t = useT();
  const locale = useLocale();
  const applyTiers = useBulkApplyTiersMutation();
  const { busy, run } = useOneAtATime();
  const [plan, setPlan] = useState(DEFAULT_PLAN);
  // This is not part of the plan, because previews do not depend on it: switching it keeps the
  // current preview.
  const [disableLegacy, setDisableLegacy] = useState(false);
  const [feedback, setFeedback] = useState<Feedback>({});
  const [lastAction, setLastAction] = useState<'preview' | 'apply'>();
  /** The names of all products that the user has chosen or previewed, because the result of a save contains only ids. */
  const [names] = useState(() => new Map<number, string>());
  // A ref, because a running preview must read the latest count. A state value would stay as it
  // was when the preview started.
  const changeCount = useRef(0);
  // The products have different prices, so 0 stands for an unknown regular price. Percentage tiers
  // then get no price, but fixed prices are still compared with each other.
  const tierCheck = checkDraft(plan.rows, 0);

  function change(edits: Partial<Plan>) {
    changeCount.current += 1;
    setPlan((current) => ({ ...current, ...edits }));
    setFeedback({});
  }

  function pick(product: PickedProduct) {
    // A product that is already chosen, or one beyond the maximum, is ignored without clearing the
    // feedback.
    if (plan.picked.length >= MAX_PICKED || plan.picked.some(({ id }) => id === product.id)) return;
    names.set(product.id, product.product_name);
    change({ picked: [...plan.picked, product] });
  }

  const showMessage = (message?: string) => setFeedback((current) => ({ ...current, message }));

  // A preview removes the old feedback first, even if the checks then fail. Applying keeps the
  // preview visible until the result replaces it, and a failure only adds a message.
  function runAction(kind: 'preview' | 'apply', action: (request: BulkTierRequest) => Promise<void>) {
    const target = targetOf(plan);
    if (kind === 'preview') setFeedback({});
    if (!tierCheck.valid || tierCheck.inputs.length === 0) return showMessage(t('wholesale.fixFirst'));
    if (!target) return showMessage(t('wholesale.pickTarget'));
    run(() => {
      showMessage(undefined);
      setLastAction(kind);
      return action({ tiers: tierCheck.inputs, ...target }).catch((error) => showMessage(wholesaleErrorMessage(error, locale)));
    });
  }

  const runPreview = () =>
    runAction('preview', async (request) => {
      const changeCountBefore = changeCount.current;
      const preview = await previewTiers(request);
      for (const row of preview) names.set(row.product_id, row.product_name);
      // Ignore the preview if the user has since changed the tiers, the target or the switch for overwriting.
      if (changeCountBefore === changeCount.current) setFeedback({ preview });
    });

  const runApply = () =>
    runAction('apply', async (request) => {
      const result = await applyTiers({ ...request, overwrite: plan.overwrite, ...(disableLegacy && { disable_legacy: true }) });
      // Unlike a preview, the result is shown even if the form has changed since, because the
      // products have already been written.
      setFeedback({ result });
    });

  // `lastAction` keeps its value after the action ends, so it counts only while `busy` is true.
  const running = busy ? lastAction : undefined;
  return {
    ...plan,
    ...feedback,
    tierCheck,
    change,
    pick,
    disableLegacy,
    setDisableLegacy,
    names,
    busy,
    running,
    runPreview,
    runApply,
  };
}

export type BulkTiers = ReturnType<typeof useBulkTiers>;
