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
import { type Choices, CLEARED } from './listFilters';

const STEPS = ['created', 'sent', 'received'] as const;

type Props = {
  open: boolean;
  choices: Choices;
  branches: BranchOption[];
  onChange: (changes: Partial<Choices>) => void;
  onClose: () => void;
};

/** Each choice filters the list immediately. Closing without "Done" clears the filters. */
export function TransferFilterSheet({ open, choices, branches, onChange, onClose }: Props) {
  const t = useT();

  const branch = (name: 'from_branch_id' | 'to_branch_id', label: string) => (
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
  const day = (name: 'date_from' | 'date_to', label: string) => (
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
        onChange(CLEARED);
        onClose();
      }}
    >
      {branch('from_branch_id', t('xfer.field.from'))}
      {branch('to_branch_id', t('xfer.field.to'))}
      <ChipTabs
        options={STEPS.map((key) => ({ key, label: t(`xfer.dateField.${key}`) }))}
        value={choices.date_field}
        onChange={(date_field) => onChange({ date_field })}
      />
      <FieldRow>
        {day('date_from', t('xfer.dateFrom'))}
        {day('date_to', t('xfer.dateTo'))}
      </FieldRow>
    </CrudModal>
  );
}
