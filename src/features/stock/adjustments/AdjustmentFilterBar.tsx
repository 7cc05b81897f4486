import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoIconButton, BentoSearch } from '@/ui/bento/BentoControls';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { type Period, PeriodPicker } from '@/ui/PeriodPicker';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import type { AdjustmentFilters } from '../adjustmentRecords';
import { useStockReasonsQuery } from '../api';
import { BranchSelect } from '../BranchSelect';
import { reasonLabel } from '../format';

export type FilterValues = Pick<AdjustmentFilters, 'reason' | 'direction'> &
  Record<'branch_id' | 'opname_id' | 'transfer_id', number | null> & { period: Period; search: string };

export const filtersOf = ({ period: { date_from, date_to }, search, ...chosen }: FilterValues): AdjustmentFilters => ({
  // The adjustments of a stock-take or a transfer may be outside the chosen period.
  ...(!chosen.opname_id && !chosen.transfer_id && { date_from, date_to }),
  ...chosen,
  search: search.trim(),
});

export function AdjustmentFilterBar({
  value,
  onChange,
}: {
  value: FilterValues;
  onChange: (changes: Partial<FilterValues>) => void;
}) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const { data: reasons = [], isLoadingError, refetch } = useStockReasonsQuery();
  const { opname_id, transfer_id } = value;
  const linkedId = opname_id ?? transfer_id;

  return (
    <>
      {linkedId ? (
        <Inset tone="primary" style={styles.link}>
          <Icon name={opname_id ? 'check-square' : 'repeat'} size={18} color={color.text} />
          <Txt v="smallBold" style={styles.linkName}>
            {t(opname_id ? 'stockAdj.fromOpname' : 'stockAdj.fromTransfer', { id: linkedId })}
          </Txt>
          <BentoIconButton
            icon="x"
            label={t('stockAdj.clearOpname')}
            onPress={() => onChange(opname_id ? { opname_id: null } : { transfer_id: null })}
          />
        </Inset>
      ) : (
        <PeriodPicker hideDays value={value.period} onChange={(period) => onChange({ period })} />
      )}
      <BentoSearch
        value={value.search}
        onChangeText={(search) => onChange({ search })}
        placeholder={t('stockAdj.searchPlaceholder')}
      />
      <FilterChips
        options={([undefined, 'OUT', 'IN'] as const).map((direction) => ({
          key: direction,
          label: t(`stockAdj.direction.${direction?.toLowerCase() ?? 'all'}`),
          tone: direction === 'OUT' ? 'danger' : undefined,
        }))}
        value={value.direction}
        onChange={(direction) => onChange({ direction })}
      />
      {isLoadingError && <RetryLine message={t('stockAdj.reasonsFailed')} onRetry={refetch} />}
      {reasons.length > 0 && (
        <FilterChips
          options={[undefined, ...reasons.map(({ code }) => code)].map((reason) => ({
            key: reason,
            label: reason ? reasonLabel(reason, reasons, locale) : t('stockAdj.reasonAll'),
          }))}
          value={value.reason}
          onChange={(reason) => onChange({ reason })}
        />
      )}
      <BranchSelect
        noneText={t('stockAdj.allBranches')}
        value={value.branch_id}
        onChange={(branch_id) => onChange({ branch_id })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 4, paddingLeft: 14, paddingRight: 4 },
  linkName: { flex: 1 },
});
