/*
 * Shows the filters of the report list and passes each change to the caller, which owns the filter
 * values. Status and category are offered in any shop, while the seller and target filters depend
 * on the kind of shop. In each filter, null stands for no restriction.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useMultivendorFlag } from '@/core/shop/multivendor';
import { useShopType } from '@/core/shop/shopType';
import '@/texts/marketplace/customerReports';
import { useSellerOptionsQuery } from '@/core/lookups/sellerOptions';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { useOpenReportCountQuery } from './api';
import { REPORT_CATEGORIES, REPORT_STATUSES, REPORT_TARGETS, type ReportFilters } from './records';
import { reportCategoryLabel, reportStatusLabel, reportTargetLabel, sellerLabel } from './reportLabels';

/**
 * A control sends just its own key, for example { status: 'OPEN' }, so the caller has to merge the
 * change into the current filters.
 */
type Props = { filters: ReportFilters; onChange: (changes: Partial<ReportFilters>) => void };

export function ReportFilterBar({ filters, onChange }: Props) {
  const t = useT();
  const locale = useLocale();
  // The seller select needs a multivendor shop. The target chips also need a shop that takes
  // bookings.
  const isMarketplace = useMultivendorFlag();
  const takesBookings = useShopType() === 'BOOKING';
  // A hook must run on every render, so the flag is passed as an argument instead of guarding the
  // call.
  const sellers = useSellerOptionsQuery(isMarketplace);
  // The count appears on the OPEN chip alone. With 3 open reports the chip gets a count of 3 and a
  // warning tone; with 0, or before the count has loaded, it stays plain.
  const { data: openCount } = useOpenReportCountQuery();

  return (
    <>
      <FilterChips
        options={[...REPORT_STATUSES, null].map((status) => ({
          key: status,
          label: status ? reportStatusLabel(status, locale) : t('r19.rep.all'),
          ...(status === 'OPEN' && !!openCount && { count: openCount, tone: 'warning' }),
        }))}
        value={filters.status}
        onChange={(status) => onChange({ status })}
      />
      {isMarketplace && takesBookings && (
        <FilterChips
          options={[null, ...REPORT_TARGETS].map((target_type) => ({
            key: target_type,
            label: target_type ? reportTargetLabel(target_type, locale) : t('r19.rep.anyTarget'),
          }))}
          value={filters.target_type}
          onChange={(target_type) => onChange({ target_type })}
        />
      )}
      <View style={styles.selects}>
        <View style={styles.select}>
          <CrudSelectField
            allowClear
            clearLabel={t('r19.rep.anyCategory')}
            placeholder={t('r19.rep.anyCategory')}
            options={REPORT_CATEGORIES.map((value) => ({ value, label: reportCategoryLabel(value, locale) }))}
            value={filters.category}
            onChange={(category: string | null) => onChange({ category })}
          />
        </View>
        {isMarketplace && (
          <View style={styles.select}>
            <CrudSelectField
              allowClear
              clearLabel={t('r19.rep.anySeller')}
              placeholder={t('r19.rep.anySeller')}
              options={(sellers.data ?? []).map((seller) => ({ value: seller.id, label: sellerLabel(seller) }))}
              optionsQuery={sellers}
              value={filters.seller_id}
              onChange={(seller_id: number | null) => onChange({ seller_id })}
            />
          </View>
        )}
      </View>
    </>
  );
}

/**
 * Two selects fit side by side from a width of 352 (172 + 8 + 172). In a narrower row the second
 * one wraps, and each grows to fill its own line.
 */
const styles = StyleSheet.create({
  selects: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  // In a narrower field, "Semua kategori" would be cut.
  select: { flexGrow: 1, flexBasis: 172 },
});
