import { useCallback, useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useStockTracked } from '@/core/shop/stockTracking';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { FormButton } from '@/ui/crud/PageActions';
import { useDelayedPreview } from '@/ui/hooks/useDelayedPreview';
import { useStaleCheck } from '@/ui/hooks/useStaleCheck';
import { EmptySlot, FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/variants';
import { AxisCard, type EditAxis } from './AxisCard';
import { fetchMatrix, previewMatrix, useApplyMatrixMutation, type VariantMatrix } from './api';
import { blankAxis, draftOf, editRow, issuesOf, mergeAxes, requestOf, signatureOf } from './axesDraft';
import { AdoptionFields, DefaultsFields, type EditDraft, PatternField } from './DraftFields';
import { matrixErrorMessage } from './errors';
import {
  buildSku,
  codesFor,
  combinationCount,
  DEFAULT_SKU_PATTERN,
  firstCombination,
  isOn,
  MAX_AXES,
  MAX_COMBINATIONS,
} from './matrixRules';
import { PlanSummary } from './PlanSummary';

const PREVIEW_DELAY = 600;

type Props = { data: VariantMatrix; onApplied: () => void };

/** Edits the options of a product, previews the resulting variants, and applies the change. */
export function VariantGenerator({ data, onApplied }: Props) {
  const t = useT();
  const toast = useToast();
  const { color } = useUi();
  const locale = useLocale();
  const stockTracked = useStockTracked();
  const { product, limits } = data;
  const applyMatrix = useApplyMatrixMutation(product.id);
  const { busy, run } = useOneAtATime();
  // Pass no query keys here, because re-reading the options would reset the user's draft.
  const stopIfStale = useStaleCheck();

  const unchangedState = (storedOptions = data.options) => ({ storedOptions, draft: draftOf(storedOptions), editCount: 0 });
  const [state, setState] = useState<ReturnType<typeof unchangedState> & { confirming?: boolean; error?: string }>(
    unchangedState,
  );
  const { storedOptions, draft, editCount, confirming, error } = state;
  const { axes } = draft;
  // An edit removes `confirming` and `error` from the state, because they belong to the previous draft.
  const edit: EditDraft = useCallback(
    (change) =>
      setState(({ storedOptions, draft, editCount }) => ({
        storedOptions,
        draft: { ...draft, ...change(draft) },
        editCount: editCount + 1,
      })),
    [],
  );
  const editAxis: EditAxis = useCallback((id, change) => edit((now) => ({ axes: editRow(now.axes, id, change) })), [edit]);

  const maxAxes = limits?.max_axes ?? MAX_AXES;
  const maxCombinations = limits?.max_combinations ?? MAX_COMBINATIONS;
  const count = combinationCount(axes);
  const issues = issuesOf(draft, maxCombinations);
  const firstLabels = firstCombination(axes);
  const example =
    firstLabels && buildSku(draft.pattern.trim() || DEFAULT_SKU_PATTERN, product.sku, product.id, codesFor(axes, firstLabels), 1);
  const candidates = useMemo(() => data.variants.filter((each) => !each.is_matrix && isOn(each.is_active)), [data.variants]);

  const request = requestOf(draft, stockTracked);
  const needsPreview = editCount > 0 && issues.length === 0 && count > 0;
  const preview = useDelayedPreview(
    needsPreview ? { request, editCount } : null,
    () => previewMatrix(product.id, request),
    PREVIEW_DELAY,
  );
  const plan = preview.data;
  const { remove = 0, deactivate = 0 } = plan?.summary ?? {};

  /** Merges the changes of other devices into the draft, so that applying the draft does not undo them. */
  async function mergeNewOptions() {
    const { options } = await fetchMatrix(product.id);
    if (signatureOf(options) === signatureOf(storedOptions)) return true;
    const [oldAxes, newAxes] = [storedOptions, options].map((axes) => draftOf(axes).axes);
    edit(({ axes }) => ({ axes: mergeAxes(oldAxes, axes, newAxes) }));
    setState((state) => ({ ...state, storedOptions: options }));
    return t('variants.merged');
  }

  function apply() {
    if (remove + deactivate > 0 && !confirming) return setState({ storedOptions, draft, editCount, confirming: true });
    Keyboard.dismiss();
    run(async () => {
      setState({ storedOptions, draft, editCount });
      try {
        await stopIfStale(mergeNewOptions);
        const { plan, stock } = await applyMatrix(request);
        // Show the result in a toast, because the generator closes now.
        if (stock?.error)
          toast.warning(t('variants.appliedStockError', { message: stock.error.message || stock.error.code || '' }));
        else toast.success(t('variants.applied', { count: plan?.summary?.combinations ?? count }));
        onApplied();
      } catch (failure) {
        const error = matrixErrorMessage(failure, locale);
        setState((now) => ({ ...now, error }));
        // Show a toast too, because the error on the page disappears if the user opens the other tab.
        toast.error(error);
      }
    });
  }

  return (
    <View style={[styles.form, busy && styles.applying]}>
      <Txt v="small">{t('variants.generatorHint', { axes: maxAxes })}</Txt>
      {axes.length === 0 && <EmptySlot text={t('variants.noOptions')} />}
      {axes.map((axis, i) => (
        <AxisCard key={axis.id} axis={axis} position={i + 1} isLast={i === axes.length - 1} onEdit={editAxis} />
      ))}
      <Button
        variant="soft"
        icon="plus"
        label={t('variants.addOption', { count: axes.length, max: maxAxes })}
        disabled={axes.length >= maxAxes}
        onPress={() => edit((now) => (now.axes.length < maxAxes ? { axes: [...now.axes, blankAxis()] } : {}))}
      />
      <Txt v="smallBold" color={count > maxCombinations ? color.danger : undefined}>
        {t('variants.counter', { count, max: maxCombinations })}
      </Txt>

      <DefaultsFields defaults={draft.defaults} productPrice={Number(product.price)} onEdit={edit} />
      <PatternField pattern={draft.pattern} example={example} onEdit={edit} />
      {candidates.length > 0 && count > 0 && count <= maxCombinations && (
        <AdoptionFields axes={axes} adopt={draft.adopt} candidates={candidates} onEdit={edit} />
      )}

      {issues.slice(0, 5).map(([key, values], i) => (
        <Txt key={i} v="small" color={color.danger}>
          {t(key, values)}
        </Txt>
      ))}
      {needsPreview && (
        <Inset style={styles.preview}>
          <Txt v="bodyBold">{t('variants.previewTitle')}</Txt>
          {preview.isPending && <Txt v="small">{t('variants.previewing')}</Txt>}
          {!!preview.error && <FieldError message={matrixErrorMessage(preview.error, locale)} />}
          {plan && <PlanSummary plan={plan} />}
        </Inset>
      )}
      <FieldError message={error} />
      {editCount > 0 && (
        <>
          <View>
            <FormButton
              variant={confirming ? 'dangerSolid' : 'primary'}
              label={t(busy ? 'variants.applying' : confirming ? 'variants.confirmApply' : 'variants.apply', {
                remove,
                deactivate,
              })}
              disabled={busy || !plan || plan.summary.unchanged}
              onPress={apply}
            />
            {confirming && <SlipGuard />}
          </View>
          <Button
            variant="ghost"
            label={t('variants.discard')}
            disabled={busy}
            onPress={() => setState(unchangedState(storedOptions))}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 14 },
  /** The generator closes after the options are applied, so changes that are made meanwhile would be lost. */
  applying: { pointerEvents: 'none' },
  preview: { gap: 6 },
});
