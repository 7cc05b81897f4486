import { useT } from '@/core/i18n/translate';
import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { isBadDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import '@/texts/stock/purchasing';
import { useSupplierOptionsQuery } from '../suppliers/api';
import { hasBadDay, NO_CHOICES, type PoChoices } from './listRules';

type Props = { open: boolean; choices: PoChoices; onChange: (choices: PoChoices) => void; onClose: () => void };

/** Each choice filters the list at once. Closing without "Apply" clears the filters. */
export function PoFilterSheet({ open, choices, onChange, onClose }: Props) {
  const t = useT();
  const suppliers = useSupplierOptionsQuery();
  const branches = useOwnerBranches();

  const selectProps = (name: 'supplier_id' | 'branch_id', allLabel: string) => ({
    value: choices[name],
    onChange: (id: number | null) => onChange({ ...choices, [name]: id }),
    placeholder: allLabel,
    allowClear: true,
    clearLabel: allLabel,
  });
  const dayProps = (name: 'date_from' | 'date_to') => ({
    value: choices[name],
    onChange: (typed: string) => onChange({ ...choices, [name]: typed }),
    error: isBadDay(choices[name]) ? t('po.validation.date') : undefined,
  });

  return (
    <CrudModal
      open={open}
      title={t('po.filters')}
      confirmLabel={t('po.applyFilters')}
      cancelLabel={t('po.clearFilters')}
      onConfirm={() => hasBadDay(choices) || onClose()}
      onClose={() => {
        onChange(NO_CHOICES);
        onClose();
      }}
    >
      <CrudSelectField
        {...selectProps('supplier_id', t('po.allSuppliers'))}
        label={t('po.field.supplier')}
        options={(suppliers.data ?? []).map(({ id, supplier_name }) => ({ value: id, label: supplier_name || `#${id}` }))}
        optionsQuery={suppliers}
      />
      {(branches.isLoadingError || branches.options.length > 1) && (
        <CrudSelectField
          {...selectProps('branch_id', t('po.allBranches'))}
          label={t('po.field.branch')}
          options={branches.options}
          optionsQuery={branches}
        />
      )}
      <FieldRow>
        <DayField {...dayProps('date_from')} label={t('po.dateFrom')} />
        <DayField {...dayProps('date_to')} label={t('po.dateTo')} />
      </FieldRow>
    </CrudModal>
  );
}
