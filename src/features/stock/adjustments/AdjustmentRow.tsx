import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatQty, formatSignedQty, itemName, qtyTone, withUnit } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcAsWib } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import type { AdjustmentReason, StockAdjustmentRecord } from '../adjustmentRecords';
import { reasonLabel } from '../format';

export type Names = {
  /** Undefined while the reasons load. */
  reasons?: AdjustmentReason[];
  branchName: (id: number | null) => string;
};

const CHIPS = {
  out: { icon: 'arrow-down', tone: 'danger' },
  in: { icon: 'arrow-up', tone: 'success' },
  none: { icon: 'repeat', tone: 'soft' },
} as const;

export function AdjustmentRow({ reasons, branchName, ...props }: MenuRowProps<StockAdjustmentRecord> & Names) {
  const locale = useLocale();
  const { color, tabular } = useUi();
  const { row } = props;
  const tone = qtyTone(row.qty_delta);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip {...CHIPS[tone]} size={36} />}
      title={itemName(row.product_name, row.variant_name)}
      lines={[
        <Txt key="what" v="small" numberOfLines={2}>
          {joinWithDots(
            reasons && reasonLabel(row.reason, reasons, locale),
            formatUtcAsWib(row.created_at, locale),
            branchName(row.branch_id),
          )}
        </Txt>,
        joinWithDots(row.created_by_name, row.note),
      ]}
      badge={
        <View style={styles.figures}>
          <Txt v="bodyBold" color={{ out: color.danger, in: color.success, none: color.muted }[tone]} style={tabular}>
            {withUnit(formatSignedQty(row.qty_delta, locale), row.ingredient_unit)}
          </Txt>
          <Txt
            v="small"
            style={styles.levels}
          >{`${formatQty(row.qty_before, locale)} → ${formatQty(row.qty_after, locale)}`}</Txt>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  figures: { alignItems: 'flex-end' },
  levels: { maxWidth: 76, textAlign: 'right' },
});
