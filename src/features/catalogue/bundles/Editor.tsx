/*
 * Creates, edits and deletes a bundle in one form. The record form holds the values, and the tiles
 * read and change them. The same values become a payload that is sent, after a pause, for a
 * preview; its prices and problems flow back into the components, the price and the preview panel.
 * A save validates first, then writes, and leaves the page only on success. Deletion has its own
 * dialog with a separate busy state and error.
 */
import { useNavigation, useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FormButton } from '@/ui/crud/PageActions';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/bundles';
import '@/texts/common';
import { AssembleCard } from './AssembleCard';
import { bundleRecord, useBundlePreviewQuery, useDeleteBundleMutation } from './api';
import { formOf, hasPreviewData, payloadOf, validate } from './bundleForm';
import { type BundleRecord, STOCK_MODES } from './bundleRecord';
import { ComponentsTile } from './ComponentsTile';
import { bundleErrorMessage } from './errors';
import { PreviewPanel } from './PreviewPanel';
import { PriceTile } from './PriceTile';

/**
 * Without `bundle` the form is for a new record: the delete button and the assemble card are
 * absent, and the main button says create.
 */
export function Editor({ bundle }: { bundle?: BundleRecord }) {
  const t = useT();
  const copy = useCrudCopy();
  const router = useRouter();
  const navigation = useNavigation();
  const { color } = useUi();
  const locale = useLocale();
  const deleteBundle = useDeleteBundleMutation();
  const deleting = useCrudSubmit();
  const form = useRecordForm(bundleRecord, { row: bundle });
  const { values } = form;
  const [asksToDelete, setAsksToDelete] = useState(false);

  const ready = hasPreviewData(values);
  // The memo keeps the payload the same object until the values change. A new object on each
  // render would look like a new value to the debounce below. Values that are not ready for a
  // preview give null.
  const payload = useMemo(() => (hasPreviewData(values) ? payloadOf(values) : null), [values]);
  const debouncedPayload = useDebouncedValue(payload, 500);
  // `ready` is checked again here because the debounced payload is up to 500 ms old. If the form
  // stops being ready, the query gets null at once instead of the earlier payload.
  const previewQuery = useBundlePreviewQuery(ready ? debouncedPayload : null, values.id);
  // Hides the last result as soon as the form is not ready, so that the tiles do not show figures
  // for values that are gone.
  const preview = ready ? previewQuery.data : undefined;

  function closePage() {
    // If the user has left this page during a slow save or deletion, do not close the page that is open now.
    if (!navigation.isFocused()) return;
    // A page opened directly by its address has no page to go back to. `replace` then puts the
    // list in its place, so that going back does not return to the finished editor.
    if (router.canGoBack()) router.back();
    else router.replace('/bundles');
  }

  async function write() {
    const stored = (await form.write()) as BundleRecord | null;
    // Remember the new id, because a second tap while the page closes would otherwise create another bundle.
    if (form.isNew) form.set({ id: stored?.id ?? null });
  }
  // `form.save` must give a truthy result before the page closes. If the validation or the write
  // fails, the page stays open with the typed values. `validate` returns text keys, which
  // `errorsInWords` translates for the fields.
  const save = async () =>
    (await form.save({ validate: () => errorsInWords(validate(values), t), successMessage: t('bundles.saved') }, write)) &&
    closePage();

  // The reset on opening and closing removes the error of an earlier attempt, which the dialog
  // would otherwise still show.
  function setDeletionOpen(isOpen: boolean) {
    deleting.reset();
    setAsksToDelete(isOpen);
  }

  async function doDelete() {
    // After a failed deletion the dialog stays open and shows `deleting.error`. The id can be
    // taken as present, because the button that opens the dialog is rendered only for a stored
    // bundle.
    if (!(await deleting.remove(() => deleteBundle(values.id!), t('bundles.deleted')))) return;
    setAsksToDelete(false);
    closePage();
  }

  // The title uses the stored name and not the typed one, so it does not change during typing. A
  // stored bundle with an empty name gets a general title.
  const title = bundle ? bundle.name || t('bundles.editor.info') : (getRouteText('/bundle-editor', locale)?.label ?? 'Bundle');
  // The assemble card follows the stored mode, while the help text follows the chosen one:
  // switching a VIRTUAL bundle to ASSEMBLED shows the warning at once, but the card only after the
  // change is stored. In the barcode field, `onChangeText` must come after the spread of
  // `form.text` to replace its handler; it removes all whitespace, so '899 12' becomes '89912'.
  return (
    <View style={[styles.page, form.busy && styles.saving]}>
      <FormTile title={title} hint={t('bundles.editor.subtitle')}>
        <CrudTextField
          label={t('bundles.field.name')}
          placeholder={t('bundles.field.namePlaceholder')}
          {...form.text('name')}
          maxLength={150}
          required
        />
        <CrudTextField label={t('bundles.field.description')} {...form.text('description')} maxLength={500} multiline />
      </FormTile>

      <ComponentsTile
        lines={values.lines}
        onChange={(change) => form.change('lines', change)}
        items={preview?.items}
        error={form.fieldErrors.lines}
      />
      <PriceTile form={form} derivedPrice={preview?.price} />

      <FormTile title={t('bundles.stockMode')}>
        <ChipTabs options={STOCK_MODES.map((key) => ({ key, label: t(`bundles.mode.${key}`) }))} {...form.pick('stockMode')} />
        <Txt v="small">{t(`bundles.modeHelp.${values.stockMode}`)}</Txt>
        {bundle && values.stockMode !== formOf(bundle).stockMode && (
          <Txt v="smallBold" color={color.warning}>
            {t('bundles.modeSwitchHelp')}
          </Txt>
        )}
      </FormTile>

      <FormTile title={t('bundles.editor.codes')} hint={t('bundles.editor.codesHelp')}>
        <CrudTextField
          label={t('bundles.field.sku')}
          helperText={t('bundles.field.skuHelp')}
          {...form.text('sku')}
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={60}
        />
        <CrudTextField
          label={t('bundles.field.barcode')}
          {...form.text('barcode')}
          onChangeText={(barcode) => form.set({ barcode: barcode.replace(/\s/g, '') })}
          autoCapitalize="none"
          autoCorrect={false}
          maxLength={48}
        />
      </FormTile>

      <PreviewPanel
        ready={ready}
        preview={preview}
        failure={previewQuery.error && bundleErrorMessage(previewQuery.error, locale)}
      />
      {bundle?.stock_mode === 'ASSEMBLED' && <AssembleCard bundle={bundle} />}

      <FormTile title={t('bundles.finish')}>
        <FieldError message={form.error} />
        <FormButton
          block
          label={form.busy ? t('common.saving') : copy(bundle ? 'save' : 'create')}
          disabled={form.busy}
          onPress={save}
        />
        {bundle && (
          <Button
            block
            variant="ghost"
            label={t('bundles.delete')}
            textStyle={{ color: color.danger }}
            onPress={() => setDeletionOpen(true)}
          />
        )}
      </FormTile>

      <CrudModal
        open={asksToDelete}
        title={t('bundles.deleteTitle')}
        description={t('bundles.deleteHelp', { name: bundle?.name ?? '' })}
        confirmLabel={t('bundles.delete')}
        danger
        cancelLabel={copy('keep')}
        isSaving={deleting.busy}
        errorMessage={deleting.error}
        onClose={() => setDeletionOpen(false)}
        onConfirm={doDelete}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 8 },
  /** The page closes after the save, so text that is typed during the save would be lost. */
  saving: { pointerEvents: 'none' },
});
