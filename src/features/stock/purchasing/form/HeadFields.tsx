/*
 * Draws the upper part of the order form and writes what the user enters into the form object that
 * its parent passes in. It keeps no order values of its own: two queries fill the supplier and
 * branch lists, and a second form object drives the dialog for a new supplier. A supplier created
 * there is put into the order form. While the branches are still loading and none is chosen, it
 * reports the page as busy.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { isActiveBranch, useBranchesQuery } from '@/features/operations/branches/api';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useReportBusy } from '@/ui/hooks/useBusyFields';
import '@/texts/operations/branches';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import type { SupplierRecord } from '../records';
import { supplierRecord, useSupplierOptionsQuery } from '../suppliers/api';
import { SupplierFormModal } from '../suppliers/SupplierFormModal';
import { termsLabel } from '../supplierTerms';
import type { OrderForm } from './usePoForm';

/** The supplier, branch, dates and notes of an order. */
export function HeadFields({ form, supplier }: { form: OrderForm; supplier?: SupplierRecord }) {
  const t = useT();
  const locale = useLocale();
  const suppliers = useSupplierOptionsQuery();
  // For a user who is not an owner, this query is disabled. A disabled query does not count as
  // loading in TanStack Query, so the busy report below does not hold up the form for that user.
  const branchQuery = useBranchesQuery({ enabled: useIsOwner() });
  // Empty until the branches have loaded. The field is drawn from two active branches up, because
  // with one there is nothing to choose.
  const branches = branchQuery.data?.filter(isActiveBranch) ?? [];
  // Without a choice, the goods would go to the default branch. So the order cannot be saved before the branches load.
  useReportBusy(form.values.branch === undefined && branchQuery.isLoading);
  const newSupplier = useRecordForm(supplierRecord);

  // `onChange` stands after the spread of `form.pick('branch')`, so it replaces a handler from
  // there. It stores undefined for a cleared branch, the same value that the busy check above
  // takes as no choice. The `supplier` in `onCreated` comes from the dialog and hides the prop of
  // that name. A supplier or branch without a name is listed by its number, such as `#7`.
  return (
    <>
      <CrudSelectField
        {...form.pick('supplier')}
        label={t('po.field.supplier')}
        placeholder={t('po.pickSupplier')}
        options={suppliers.data?.map(({ id, supplier_name }) => ({ value: id, label: supplier_name || `#${id}` })) ?? []}
        optionsQuery={suppliers}
        searchable
        required
      />
      <View style={styles.about}>
        <Txt v="small" numberOfLines={2} style={styles.contact}>
          {joinWithDots(supplier?.contact_person, supplier?.phone, termsLabel(supplier?.payment_terms_days, locale))}
        </Txt>
        <Button variant="ghost" size="sm" icon="plus" label={t('po.newSupplier')} onPress={newSupplier.open} />
      </View>
      {branchQuery.isLoadingError && <RetryLine message={t('branches.loadFailed')} onRetry={branchQuery.refetch} />}
      {branches.length > 1 && (
        <CrudSelectField
          label={t('po.field.branch')}
          helperText={t('po.branchHint')}
          placeholder={t('po.defaultBranch')}
          options={branches.map(({ id, branch_name }) => ({ value: id, label: branch_name || `#${id}` }))}
          {...form.pick('branch')}
          onChange={(branch) => form.set({ branch: branch ?? undefined })}
          clearLabel={t('po.defaultBranch')}
          allowClear
        />
      )}
      <FieldRow>
        <DayField {...form.pick('orderDate')} label={t('po.field.orderDate')} required />
        <DayField {...form.pick('expectedDate')} label={t('po.field.expectedDate')} />
      </FieldRow>
      <CrudTextField
        {...form.text('notes')}
        label={t('po.field.notes')}
        placeholder={t('po.notesPlaceholder')}
        maxLength={1000}
        multiline
      />

      <SupplierFormModal form={newSupplier} onCreated={(supplier) => form.set({ supplier })} />
    </>
  );
}

const styles = StyleSheet.create({
  about: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  contact: { flex: 1 },
});
