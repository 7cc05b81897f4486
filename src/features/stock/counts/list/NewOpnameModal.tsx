import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { StockSearchProduct } from '@/features/catalogue/products/productSearch';
import { StockProductPicker } from '@/features/catalogue/products/StockProductPicker';
import { Button } from '@/kit/Button';
import { useLatest } from '@/kit/hooks/useLatest';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconButton } from '@/ui/bento/BentoControls';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import type { SubmitOptions } from '@/ui/crud/useCrudSubmit';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { CrudMultiOptionPicker } from '@/ui/fields/CrudMultiOptionPicker';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/stock/counts';
import '@/texts/stock/stock';
import { useOpnameCategoryOptions } from '@/core/lookups/categoryOptions';
import { BranchSelect } from '../../BranchSelect';
import { isStockError, stockErrorMessage } from '../../errors';
import { findOpenOpname, useCreateOpnameMutation } from '../api';
import { type CreateOpnameRequest, OPNAME_SCOPES } from '../records';

export const BLANK_OPNAME = {
  title: '',
  branchId: null as number | null,
  scope: 'ALL' as CreateOpnameRequest['scope_type'],
  categories: [] as number[],
  products: [] as StockSearchProduct[],
};

type Props = { form: CrudForm<typeof BLANK_OPNAME>; onOpen: (id: number) => void };

export function NewOpnameModal({ form, onOpen }: Props) {
  const t = useT();
  const locale = useLocale();
  const { title, branchId, scope, categories, products } = form.values;
  const create = useCreateOpnameMutation();
  const options = useOpnameCategoryOptions(form.modal.open && scope === 'CATEGORY');
  const [openOpnameId, setOpenOpnameId] = useState<number | null>(null);

  const attempts = useRef(0);
  useEffect(() => {
    if (!form.modal.open) return;
    return () => {
      // A response that arrives after the form has closed must not open a page.
      attempts.current += 1;
      setOpenOpnameId(null);
    };
  }, [form.modal.open]);

  function save() {
    const attempt = ++attempts.current;
    const offerOpenOpname = (id?: number) => id && attempt === attempts.current && setOpenOpnameId(id);
    setOpenOpnameId(null);

    function throwRefusal(error: unknown): never {
      if (isStockError(error, 'SCOPE_TOO_LARGE')) throw new Error(t('opname.error.scopeTooLarge'));
      if (!isStockError(error, 'OPNAME_OPEN')) throw new Error(stockErrorMessage(error, locale));
      if (error.opnameId) offerOpenOpname(error.opnameId);
      else
        findOpenOpname(branchId)
          .catch(() => null)
          .then((found) => offerOpenOpname(found?.id));
      throw new Error(t('opname.error.open'));
    }

    const submitOptions: SubmitOptions = {
      validate: () => ({
        title: title.trim() ? null : t('opname.validation.title'),
        categories: scope === 'CATEGORY' && categories.length === 0 ? t('opname.validation.categories') : null,
        products: scope === 'PRODUCTS' && products.length === 0 ? t('opname.validation.products') : null,
      }),
    };
    return form.save(async () => {
      const { opname, skippedBranchRequired: skipped } = await create({
        title: title.trim(),
        branch_id: branchId,
        scope_type: scope,
        ...(scope === 'CATEGORY' && { category_ids: categories }),
        ...(scope === 'PRODUCTS' && { product_ids: products.map(({ id }) => id) }),
      }).catch(throwRefusal);
      submitOptions.successMessage =
        skipped > 0 ? t('opname.createdSkipped', { count: skipped }) : t('opname.created', { count: num(opname.line_count) });
      if (attempt === attempts.current) onOpen(opname.id);
    }, submitOptions);
  }

  function openExisting(id: number) {
    form.close();
    onOpen(id);
  }

  return (
    <CrudModal
      {...form.modal}
      title={t('opname.new')}
      description={t('opname.newDescription')}
      confirmLabel={t('opname.create')}
      cancelLabel={t('common.cancel')}
      onConfirm={save}
    >
      {openOpnameId !== null && (
        <Button variant="surface" block label={t('opname.openExisting')} onPress={() => openExisting(openOpnameId)} />
      )}
      <FormCanvas>
        <FormTile title={t('opname.tile.session')}>
          <CrudTextField
            {...form.text('title')}
            required
            label={t('opname.field.title')}
            placeholder={t('opname.titlePlaceholder')}
            maxLength={150}
          />
          <BranchSelect
            {...form.pick('branchId')}
            label={t('stockAdj.field.branch')}
            noneText={t('stockAdj.defaultBranch')}
            helperText={t('opname.branchHint')}
          />
        </FormTile>
        <FormTile title={t('opname.tile.scope')} hint={t('opname.snapshotHint')}>
          <CrudField label={t('opname.field.scope')}>
            <ChipTabs {...form.pick('scope')} options={OPNAME_SCOPES.map((key) => ({ key, label: t(`opname.scope.${key}`) }))} />
          </CrudField>
          {scope === 'CATEGORY' && (
            <CrudField required label={t('opname.field.categories')} error={form.fieldErrors.categories}>
              <CrudMultiOptionPicker
                {...form.many('categories')}
                title={t('opname.field.categories')}
                emptyLabel={t('opname.noneSelected')}
                options={(options.data ?? []).map(({ id, product_category_name }) => ({
                  value: id,
                  label: product_category_name || `#${id}`,
                }))}
              />
              {!!options.error && !options.data && <RetryLine message={options.error.message} onRetry={options.refetch} />}
            </CrudField>
          )}
          {scope === 'PRODUCTS' && <ChosenProducts {...form.many('products')} />}
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

type ChosenProps = { values: StockSearchProduct[]; error?: string | null; onChange: (products: StockSearchProduct[]) => void };

function ChosenProducts({ values, error, onChange }: ChosenProps) {
  const t = useT();
  // Read the latest products from a ref, because scans may be faster than React renders.
  const latest = useLatest(values);
  function add(product: StockSearchProduct) {
    if (latest.current.some(({ id }) => id === product.id)) return;
    latest.current = [...latest.current, product];
    onChange(latest.current);
  }
  return (
    <CrudField required label={t('opname.scope.PRODUCTS')} error={error}>
      <StockProductPicker selectedIds={values.map(({ id }) => id)} onSelect={add} />
      {values.map((product) => (
        <View key={product.id} style={styles.chosen}>
          <Txt v="bodyBold" style={styles.name}>
            {joinWithDots(product.product_name, product.ingredient_unit)}
          </Txt>
          <BentoIconButton
            icon="x"
            label={t('stockAdj.removeRow')}
            onPress={() => onChange(values.filter((each) => each !== product))}
          />
        </View>
      ))}
    </CrudField>
  );
}

const styles = StyleSheet.create({
  chosen: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 6 },
  name: { flex: 1 },
});
