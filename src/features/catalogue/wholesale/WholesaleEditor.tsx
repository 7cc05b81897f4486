/*
 * Edits the tiers of one product and of its variants. `WholesaleEditor` loads the data and decides
 * whether there is anything to edit, `Ladders` remembers which scope is chosen, and each scope
 * gets its own `Ladder` with its own draft from `useTierDraft`. That draft goes down to the notes,
 * the rows and `Actions`, which call back into it, so editing, checking and saving work on the
 * same state. The ladders of the other scopes stay mounted but draw nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { FormButton } from '@/ui/crud/PageActions';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { EmptySlot, FieldError, SavedLine } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/wholesale';
import { type ProductTiersView, useProductTiersQuery, type VariantTiersView } from './api';
import { wholesaleErrorMessage } from './errors';
import { TierLadder } from './TierLadder';
import { InheritedNote, LegacyNote } from './TierNotes';
import { TierRows } from './TierRows';
import { DEFAULT_MAX_TIERS, describeStep, MIN_TIER_QTY } from './tierRules';
import { type TierDraft, useTierDraft } from './useTierDraft';
import { WarningList } from './WarningList';

/**
 * Used twice in `Ladder`: to show this warning while the user edits, and to drop the back end's
 * copy of it. It is passed on without a message, so it must stay in the translated codes of
 * `WarningList`; otherwise the bare code would be shown.
 */
const NOT_FOR_VARIANTS = 'PRICE_TIER_IGNORED_FOR_VARIANTS';

export function WholesaleEditor({ productId }: { productId: number }) {
  const t = useT();
  const locale = useLocale();
  const { data: response, error, isPending, refetch } = useProductTiersQuery(productId);
  if (isPending) return <SkeletonRows count={2} />;
  // Only an explicit false closes the editor. While there is no response, or it lacks the flag,
  // the code goes on.
  if (response?.meta.applicable === false) return <Txt v="muted">{t('wholesale.notApplicable')}</Txt>;
  // An error and a response can be present together, for instance when a later refresh fails. The
  // retry line then appears above the tiers and the drafts stay mounted. The key on `Ladders`
  // starts a new scope and new drafts for another product. The limit is taken from `meta`, then
  // from the product, then from the default.
  return (
    <View style={styles.editor}>
      {error && <RetryLine message={wholesaleErrorMessage(error, locale)} onRetry={refetch} />}
      {response && (
        <Ladders
          key={productId}
          productId={productId}
          product={response.data}
          max={response.meta.max_tiers ?? response.data.max_tiers ?? DEFAULT_MAX_TIERS}
        />
      )}
    </View>
  );
}

/**
 * A number is the id of a variant. The id is stored instead of the variant object, so after a
 * refresh the lookup finds the new object.
 */
type Scope = 'product' | number;
type Props = { productId: number; product: ProductTiersView; max: number };

function Ladders({ productId, product, max }: Props) {
  const [scope, setScope] = useState<Scope>('product');
  const { variants } = product;
  // If the chosen variant no longer exists, show the tiers of the product.
  const variant = variants.find(({ variant_id }) => Number(variant_id) === scope);
  // `each === variant` compares objects from the same array, so one ladder at a time is shown.
  // With no variant chosen both sides are undefined, which selects the ladder of the product.
  return (
    <>
      {variants.length > 0 && <ScopePicker variants={variants} variant={variant} onChange={setScope} />}
      {/* Keep the tiers of the product and of all variants mounted, so that no unsaved draft is lost. */}
      {[undefined, ...variants].map((each) => (
        <Ladder
          key={each?.variant_id ?? 'product'}
          productId={productId}
          product={product}
          variant={each}
          max={max}
          isShown={each === variant}
        />
      ))}
    </>
  );
}

function Ladder({ productId, product, variant, max, isShown }: Props & { variant?: VariantTiersView; isShown: boolean }) {
  const t = useT();
  // This hook must run before the return for hidden ladders. That keeps the draft of a hidden
  // scope alive, and it keeps the order of hooks the same when the user switches scope.
  const editor = useTierDraft(productId, product, variant);
  const { regularPrice, legacy, rows, tierCheck, warnings } = editor;
  const hasVariants = product.variants.length > 0;
  // Looks at the rows of the draft, so the warning appears as soon as a fixed price is chosen,
  // before saving. It concerns only the product's own ladder: rows with percentages alone, or the
  // ladder of a variant, do not trigger it.
  const missesVariants = hasVariants && !variant && rows.some((row) => row.discount_type === 'PRICE');
  if (!isShown) return null;

  // The inherited note goes away once editing starts, which includes copying the product's tiers.
  // The price ladder needs a valid check, so it disappears while a row has an issue. The last
  // filter removes the back end's version of the variant warning only while the local one is
  // shown, so the user sees it once.
  return (
    <>
      <View style={styles.hints}>
        <Txt v="small">{t('wholesale.rules', { min: MIN_TIER_QTY })}</Txt>
        {hasVariants && <Txt v="small">{t(variant ? 'wholesale.variantQtyHint' : 'wholesale.productQtyHint')}</Txt>}
      </View>
      {regularPrice > 0 && <Txt v="bodyBold">{t('wholesale.regularPrice', { price: formatIdr(regularPrice) })}</Txt>}
      {legacy && <LegacyNote tier={legacy} editor={editor} />}
      {variant && variant.source !== 'tiers' && !editor.isEditing && <InheritedNote product={product} editor={editor} />}
      {rows.length === 0 && !legacy && <EmptySlot text={t('wholesale.empty')} />}
      <FieldError message={editor.rowsError} />
      <TierRows
        rows={rows}
        onChange={editor.setRows}
        max={max}
        tierCheck={tierCheck}
        disabled={editor.busy}
        showPriceHint={regularPrice > 0}
      />
      {missesVariants && <WarningList warnings={[{ code: NOT_FOR_VARIANTS }]} />}
      {tierCheck.valid && <TierLadder regularPrice={regularPrice} tiers={editor.ladder} warnings={warnings} />}
      <WarningList warnings={warnings.filter(({ code }) => !(missesVariants && code === NOT_FOR_VARIANTS))} />
      <Actions editor={editor} />
    </>
  );
}

type PickerProps = { variants: VariantTiersView[]; variant?: VariantTiersView; onChange: (scope: Scope) => void };

function ScopePicker({ variants, variant, onChange }: PickerProps) {
  const t = useT();
  // The dot marks variants that have tiers of their own: "Red" becomes "Red •", and a variant 7
  // without a name or own tiers reads "#7". Keys are converted to numbers to match `Scope` and the
  // lookup in `Ladders`.
  const tabs = variants.map(({ variant_id, name, source }) => ({
    key: Number(variant_id),
    label: (name || `#${variant_id}`) + (source === 'tiers' ? ' •' : ''),
  }));
  const variantHint = variant?.source === 'tiers' ? 'wholesale.variantOwn' : 'wholesale.variantInherit';
  // The selected tab follows the variant that was found, not the stored scope. If that variant is
  // gone, the product's tab is selected, in line with the ladder shown below.
  return (
    <View style={styles.hints}>
      <ChipTabs<Scope>
        scroll
        accessibilityLabel={t('wholesale.scopeLabel')}
        options={[{ key: 'product', label: t('wholesale.scopeProduct') }, ...tabs]}
        value={variant ? Number(variant.variant_id) : 'product'}
        onChange={onChange}
      />
      <Txt v="small">{t(variant ? variantHint : 'wholesale.variantProductHint')}</Txt>
    </View>
  );
}

function Actions({ editor }: { editor: TierDraft }) {
  const t = useT();
  const locale = useLocale();
  const { outcome, busy, isEditing } = editor;
  // The two groups of buttons exclude each other: discard and save while editing, clear only when
  // there is no edit and something is saved. That is why one `busy` flag can stand for saving in
  // one group and clearing in the other. Saving also needs a valid check, while discarding is
  // possible with invalid rows. An outcome without `done` is shown as an error.
  return (
    <>
      {outcome && !outcome.done && <FieldError message={wholesaleErrorMessage(outcome.error, locale)} />}
      {outcome?.done && <SavedLine message={t(outcome.done === 'saved' ? 'wholesale.saved' : 'wholesale.cleared')} />}
      {isEditing && (
        <View style={styles.buttons}>
          <Button variant="soft" label={t('wholesale.discard')} disabled={busy} onPress={editor.discard} style={styles.button} />
          <FormButton
            label={t(busy ? 'wholesale.saving' : 'wholesale.save')}
            disabled={busy || !editor.tierCheck.valid}
            onPress={editor.save}
            style={styles.button}
          />
        </View>
      )}
      {!isEditing && editor.hasSaved && (
        <>
          <View>
            <Button
              variant="danger"
              size="sm"
              label={t(busy ? 'wholesale.clearing' : 'wholesale.clear')}
              disabled={busy}
              onPress={editor.clear}
            />
            {/* This button appears where the user may just have pressed "Discard", so ignore taps for a moment. */}
            <SlipGuard />
          </View>
          <Txt v="small">
            {t('wholesale.savedSummary', { summary: editor.tiers.map((tier) => describeStep(tier, locale)).join(' · ') })}
          </Txt>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 12 },
  hints: { gap: 4 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
