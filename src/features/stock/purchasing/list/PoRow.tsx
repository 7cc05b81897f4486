import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/stock/purchasing';
import { PoPaymentChip, PoStatusChip } from '../PoChips';
import type { PurchaseOrderRecord } from '../records';
import { isPaymentOverdue, isPlacedOrder, isPoLate, receivedOf } from '../status';

type Props = MenuRowProps<PurchaseOrderRecord> & { payables: boolean; today: string };

export function PoRow({ payables, today, ...menuRow }: Props) {
  const t = useT();
  const locale = useLocale();
  const { color, tabular } = useUi();
  const po = menuRow.row;
  const late = isPoLate(po, today);
  const overdue = isPaymentOverdue(po, today);

  function relevantDay() {
    if (payables && po.due_date) return { key: 'po.dueOn', day: po.due_date, isHighlighted: overdue };
    if (po.expected_date && isPlacedOrder(po))
      return { key: late ? 'po.expectedLate' : 'po.expectedOn', day: po.expected_date, isHighlighted: late };
    return { key: 'po.orderedOn', day: po.order_date, isHighlighted: false };
  }
  const { key, day, isHighlighted } = relevantDay();
  const normalTone = po.status === 'RECEIVED' ? 'success' : 'soft';

  return (
    <MenuRow
      {...menuRow}
      leading={<BentoIconChip icon="file-text" tone={overdue ? 'danger' : late ? 'warning' : normalTone} />}
      title={po.supplier_name || '-'}
      lines={[
        joinWithDots(po.po_number, po.branch_name),
        <Txt key="day" v="small" color={isHighlighted ? color.danger : undefined}>
          {t(key, { date: formatDay(day, locale) })}
        </Txt>,
        isPlacedOrder(po) && t('po.receivedProgress', receivedOf(po)),
        // On a phone, an amount beside the texts would leave little room for the supplier's name.
        <View key="sum" style={styles.sum}>
          <Txt v="bodyBold" style={tabular}>
            {formatIdr(payables ? po.amount_due : po.grand_total)}
          </Txt>
          {payables ? <PoPaymentChip po={po} /> : <PoStatusChip po={po} />}
        </View>,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  sum: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2, marginTop: 2 },
});
