import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/customers/passes';
import { PASS_STATUSES, type PassListFilter, type PassStatus, type PassSummary } from './api';
import { passStatusLabel } from './passTexts';

export type PassChip = PassStatus | 'ENDING' | 'ALL';
const CHIPS: PassChip[] = ['ACTIVE', 'ENDING', ...PASS_STATUSES.slice(1), 'ALL'];

export function filterOfChip(chip: PassChip): PassListFilter {
  if (chip === 'ENDING') return { expiring_in_days: 30 };
  return chip === 'ALL' ? {} : { status: chip };
}

type Props = { value: PassChip; summary?: PassSummary; onChange: (chip: PassChip) => void };

export function PassChips({ value, summary, onChange }: Props) {
  const t = useT();
  const locale = useLocale();
  const labels: Partial<Record<PassChip, string>> = { ENDING: t('m1.pass.endingSoon'), ALL: t('m1.pass.all') };

  /** Returns the number of passes for a chip. "All" has no number, and only "Active" shows a 0. */
  function countOf(chip: PassChip) {
    if (!summary || chip === 'ALL') return undefined;
    const count = num(chip === 'ENDING' ? summary.expiring_30 : summary.by_status?.[chip]);
    return count > 0 || chip === 'ACTIVE' ? count : undefined;
  }

  return (
    <ChipTabs
      scroll
      options={CHIPS.map((chip) => ({
        key: chip,
        label: labels[chip] ?? passStatusLabel(chip, locale),
        count: countOf(chip),
        tone: chip === 'PAST_DUE' && countOf(chip) ? 'warning' : undefined,
      }))}
      value={value}
      onChange={onChange}
    />
  );
}
