/*
 * Shows the sheet with the branch and date filters of the transfer list. It keeps no copy of the
 * choices: every control reads from `choices` and reports its change at once through `onChange`,
 * so the confirm button only has to close the sheet.
 */
import { useT } from '@/core/i18n/translate';
import { isBadDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/common';
import '@/texts/stock/purchasing';
import '@/texts/stock/transfers';
import type { BranchOption } from '../access';
import { type FilterValues, NO_FILTERS } from './listFilters';

/**
 * Each key is both the value stored in `date_field` and the end of the text key for its label, so
 * a new step needs a text as well.
 */
const STEPS = ['created', 'sent', 'received'] as const;

type Props = {
  open: boolean;
  choices: FilterValues;
  branches: BranchOption[];
  /**
   * Receives only the keys that changed. The parent must merge them into its choices, or the other
   * filters would be lost.
   */
  onChange: (changes: Partial<FilterValues>) => void;
  onClose: () => void;
};

/** Each choice filters the list immediately. Closing without "Done" clears the filters. */
export function TransferFilterSheet({ open, choices, branches, onChange, onClose }: Props) {
  const t = useT();

  const branchField = (name: 'from_branch_id' | 'to_branch_id', label: string) => (
    <CrudSelectField
      label={label}
      options={branches}
      value={choices[name]}
      onChange={(id: number | null) => onChange({ [name]: id })}
      placeholder={t('po.allBranches')}
      allowClear
      clearLabel={t('po.allBranches')}
    />
  );
  // Passes on the text as typed, even when it is no valid day yet. The field shows the error, and
  // `filtersOf` keeps both dates out of the request meanwhile.
  const dayField = (name: 'date_from' | 'date_to', label: string) => (
    <DayField
      label={label}
      value={choices[name]}
      onChange={(typed) => onChange({ [name]: typed })}
      error={isBadDay(choices[name]) ? t('po.validation.date') : null}
    />
  );

  return (
    <CrudModal
      open={open}
      title={t('xfer.filters')}
      confirmLabel={t('common.done')}
      cancelLabel={t('xfer.resetFilters')}
      onConfirm={onClose}
      onClose={() => {
        // `NO_FILTERS` has no `date_field`, so after the merge in the parent the chosen date step
        // stays as it was, while branches and dates are cleared.
        onChange(NO_FILTERS);
        onClose();
      }}
    >
      {branchField('from_branch_id', t('xfer.field.from'))}
      {branchField('to_branch_id', t('xfer.field.to'))}
      <ChipTabs
        options={STEPS.map((key) => ({ key, label: t(`xfer.dateField.${key}`) }))}
        value={choices.date_field}
        onChange={(date_field) => onChange({ date_field })}
      />
      <FieldRow>
        {dayField('date_from', t('xfer.dateFrom'))}
        {dayField('date_to', t('xfer.dateTo'))}
      </FieldRow>
    </CrudModal>
  );
}
