import { useNavigation, useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/bundles';
import '@/texts/common';
import { AssembleCard } from './AssembleCard';
import { useBundlePreviewQuery, useDeleteBundleMutation, useSaveBundleMutation } from './api';
import { type BundleForm, formOf, isReady, payloadOf, validate } from './bundleForm';
import { type BundleRecord, STOCK_MODES } from './bundleRecord';
import { ComponentsTile } from './ComponentsTile';
import { bundleErrorMessage } from './errors';
import { PreviewPanel } from './PreviewPanel';
import { PriceTile } from './PriceTile';

/** The form of a saved bundle, or of a new one. It is filled once: a later copy of the bundle changes nothing that was typed. */
export function Editor({ bundle }: { bundle?: BundleRecord }) {
  const t = useT();
  const copy = useCrudCopy();
  const router = useRouter();
  const navigation = useNavigation();
  const { color } = useUi();
  const locale = useLocale();
  const saveBundle = useSaveBundleMutation();
  const deleteBundle = useDeleteBundleMutation();
  const saving = useCrudSubmit();
  const deleting = useCrudSubmit();
  const [form, setForm] = useState(() => formOf(bundle));
  const [asksToDelete, setAsksToDelete] = useState(false);

  // The page still takes taps while it slides away: saving a new bundle again changes it, and makes no second one.
  const [id, setId] = useState(bundle?.id ?? null);
  const ready = isReady(form);
  const draft = useMemo(() => (isReady(form) ? payloadOf(form) : null), [form]);
  const settled = useDebouncedValue(draft, 500);
  const lastPreview = useBundlePreviewQuery(ready ? settled : null, id);
  const preview = ready ? lastPreview.data : undefined;
  // Once a save was refused, the marks follow the typing.
  const wasRefused = Object.values(saving.fieldErrors).some(Boolean);
  const errors = wasRefused ? errorsInWords(validate(form), t) : {};
  const isMended = wasRefused && !Object.values(errors).some(Boolean);

  const set = (changes: Partial<BundleForm>) => setForm((before) => ({ ...before, ...changes }));
  const inWords = (error: unknown) => Promise.reject(new Error(bundleErrorMessage(error, locale)));

  function leave() {
    // Whoever did not wait for a slow answer is on another page by now.
    if (!navigation.isFocused()) return;
    if (router.canGoBack()) router.back();
    else router.replace('/bundles');
  }

  async function submit() {
    const write = () => saveBundle({ id, payload: payloadOf(form) }).then((stored) => setId(id ?? stored?.id ?? null), inWords);
    const saved = await saving.submit(write, {
      validate: () => errorsInWords(validate(form), t),
      successMessage: t('bundles.saved'),
    });
    if (saved) leave();
  }

  function askToDelete(open: boolean) {
    deleting.reset();
    setAsksToDelete(open);
  }

  async function doDelete() {
    if (!id || !(await deleting.remove(() => deleteBundle(id).catch(inWords), t('bundles.deleted')))) return;
    setAsksToDelete(false);
    leave();
  }

  const title = bundle ? bundle.name || t('bundles.editor.info') : (getRouteText('/bundle-editor', locale)?.label ?? 'Bundle');
  return (
    <>
      <FormTile title={title} hint={t('bundles.editor.subtitle')}>
        <CrudTextField
          label={t('bundles.field.name')}
          placeholder={t('bundles.field.namePlaceholder')}
          value={form.name}
          onChangeText={(name) => set({ name })}
          error={errors.name}
          maxLength={150}
          required
        />
        <CrudTextField
          label={t('bundles.field.description')}
          value={form.description}
          onChangeText={(description) => set({ description })}
          maxLength={500}
          multiline
        />
      </FormTile>

      <ComponentsTile
        lines={form.lines}
        onChange={(change) => setForm((before) => ({ ...before, lines: change(before.lines) }))}
        items={preview?.items}
        error={errors.items}
      />
      <PriceTile form={form} onChange={set} errors={errors} derivedPrice={preview?.price} />

      <FormTile title={t('bundles.stockMode')}>
        <ChipTabs
          tabs={STOCK_MODES.map((key) => ({ key, label: t(`bundles.mode.${key}`) }))}
          value={form.stockMode}
          onChange={(stockMode) => set({ stockMode })}
        />
        <Txt v="small">{t(`bundles.modeHelp.${form.stockMode}`)}</Txt>
        {bundle && form.stockMode !== formOf(bundle).stockMode && (
          <Txt v="smallBold" color={color.warning}>
            {t('bundles.modeSwitchHelp')}
          </Txt>
        )}
      </FormTile>

      <FormTile title={t('bundles.editor.codes')} hint={t('bundles.editor.codesHelp')}>
        <FieldRow>
          <CrudTextField
            label={t('bundles.field.sku')}
            helperText={t('bundles.field.skuHelp')}
            value={form.sku}
            onChangeText={(sku) => set({ sku })}
            autoCapitalize="characters"
            autoCorrect={false}
            maxLength={60}
          />
          <CrudTextField
            label={t('bundles.field.barcode')}
            value={form.barcode}
            onChangeText={(barcode) => set({ barcode: barcode.replace(/\s/g, '') })}
            autoCapitalize="none"
            autoCorrect={false}
            maxLength={48}
          />
        </FieldRow>
      </FormTile>

      <PreviewPanel
        ready={ready}
        preview={preview}
        failure={lastPreview.error && bundleErrorMessage(lastPreview.error, locale)}
      />
      {bundle?.stock_mode === 'ASSEMBLED' && <AssembleCard bundle={bundle} />}

      <FormTile title={t('bundles.finish')}>
        <FieldError message={isMended ? null : saving.error} />
        <Button
          block
          label={saving.busy ? t('common.saving') : copy(bundle ? 'save' : 'create')}
          disabled={saving.busy}
          onPress={submit}
        />
        {bundle && (
          <Button
            block
            variant="ghost"
            label={t('bundles.delete')}
            textStyle={{ color: color.danger }}
            onPress={() => askToDelete(true)}
          />
        )}
      </FormTile>

      <CrudModal
        open={asksToDelete}
        title={t('bundles.deleteTitle')}
        description={t('bundles.deleteHelp', { name: bundle?.name ?? '' })}
        confirmLabel={t('bundles.delete')}
        cancelLabel={copy('keep')}
        isSaving={deleting.busy}
        errorMessage={deleting.error}
        onClose={() => askToDelete(false)}
        onConfirm={doDelete}
      />
    </>
  );
}
