import { useRef, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import '@/texts/catalogue/wholesale';
import { type BulkApplyResult, type BulkTierRequest, previewTiers, type TierPreviewRow, useBulkApplyTiersMutation } from './api';
import { wholesaleErrorMessage } from './errors';
import { checkDraft, type DraftTier } from './tierRules';

type Picked = { id: number; product_name: string };
type Plan = {
  rows: DraftTier[];
  mode: 'category' | 'products';
  categoryId: number | null;
  picked: Picked[];
  overwrite: boolean;
};
type Shown = { message?: string; preview?: TierPreviewRow[]; result?: BulkApplyResult };

const MOST_PICKED = 500;
const FIRST_PLAN: Plan = {
  rows: [
    { min_qty: '10', discount_type: 'PERCENT', value: '5' },
    { min_qty: '50', discount_type: 'PERCENT', value: '10' },
  ],
  mode: 'category',
  categoryId: null,
  picked: [],
  overwrite: true,
};

function targetOf({ mode, categoryId, picked }: Plan) {
  if (mode === 'category') return categoryId ? { category_id: categoryId } : null;
  return picked.length > 0 ? { product_ids: picked.map(({ id }) => id) } : null;
}

/**
 * Holds the form that sets the same wholesale tiers for many products: the tiers, the chosen products, and the preview or result.
 */
export function useBulkTiers() {
  const t = useT();
  const locale = useLocale();
  const applyTiers = useBulkApplyTiersMutation();
  const { busy, run } = useOneAtATime();
  const [plan, setPlan] = useState(FIRST_PLAN);
  const [disableLegacy, setDisableLegacy] = useState(false);
  const [shown, setShown] = useState<Shown>({});
  const [sent, setSent] = useState<'preview' | 'apply'>();
  /** The names of all products that the user has chosen or previewed, because the result of a save contains only ids. */
  const [names] = useState(() => new Map<number, string>());
  const changes = useRef(0);
  const check = checkDraft(plan.rows, 0);

  function change(part: Partial<Plan>) {
    changes.current += 1;
    setPlan((current) => ({ ...current, ...part }));
    setShown({});
  }

  function pick(product: Picked) {
    if (plan.picked.length >= MOST_PICKED || plan.picked.some(({ id }) => id === product.id)) return;
    names.set(product.id, product.product_name);
    change({ picked: [...plan.picked, product] });
  }

  const say = (message?: string) => setShown((current) => ({ ...current, message }));

  function send(kind: 'preview' | 'apply', work: (request: BulkTierRequest) => Promise<void>) {
    const target = targetOf(plan);
    if (kind === 'preview') setShown({});
    if (!check.valid || check.inputs.length === 0) return say(t('wholesale.fixFirst'));
    if (!target) return say(t('wholesale.pickTarget'));
    run(() => {
      say(undefined);
      setSent(kind);
      return work({ tiers: check.inputs, ...target }).catch((error) => say(wholesaleErrorMessage(error, locale)));
    });
  }

  const runPreview = () =>
    send('preview', async (request) => {
      const changesBefore = changes.current;
      const preview = await previewTiers(request);
      for (const row of preview) names.set(row.product_id, row.product_name);
      // Ignore the preview if the user has since changed the tiers, the target or the switch for overwriting.
      if (changesBefore === changes.current) setShown({ preview });
    });

  const runApply = () =>
    send('apply', async (request) => {
      const result = await applyTiers({ ...request, overwrite: plan.overwrite, ...(disableLegacy && { disable_legacy: true }) });
      setShown({ result });
    });

  const running = busy ? sent : undefined;
  return { ...plan, ...shown, check, change, pick, disableLegacy, setDisableLegacy, names, busy, running, runPreview, runApply };
}

export type BulkTiers = ReturnType<typeof useBulkTiers>;
