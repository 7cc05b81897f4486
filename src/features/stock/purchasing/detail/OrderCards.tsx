import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { formatQty, percentText } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay, formatUtcInZone } from '@/lib/time/dates';
import { BentoTile } from '@/ui/bento/BentoTile';
import { InfoRow, MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/stock/purchasing';
import { PoPaymentChip, PoStatusChip } from '../PoChips';
import type { PurchaseOrderRecord } from '../records';
import { isPaymentOverdue, isPlacedOrder, isPoLate } from '../status';
import { termsLabel } from '../supplierTerms';

type Props = { po: PurchaseOrderRecord; today: string };

export function HeadTile({ po, today }: Props) {
  const t = useT();
  const locale = useLocale();
  const isOwed = isPlacedOrder(po) && po.amount_due > 0;
  const due = po.due_date && t('po.dueOn', { date: formatDay(po.due_date, locale) });
  return (
    <BentoTile
      icon="file-text"
      tone={isOwed && isPaymentOverdue(po, today) ? 'danger' : 'surface'}
      label={po.po_number}
      value={formatIdr(isOwed ? po.amount_due : po.grand_total)}
      caption={isOwed ? joinWithDots(t('po.amountDue'), due) : t('po.grandTotal')}
    >
      <View style={styles.chips}>
        <PoStatusChip po={po} />
        {isPlacedOrder(po) && <PoPaymentChip po={po} />}
      </View>
    </BentoTile>
  );
}

export function SupplierCard({ po, today }: Props) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const { color } = useUi();
  const { supplier } = po;
  const late = isPoLate(po, today);
  return (
    <SectionCard
      title={po.supplier_name || t('po.field.supplier')}
      subtitle={
        joinWithDots(supplier?.contact_person, supplier?.phone, termsLabel(supplier?.payment_terms_days, locale)) || undefined
      }
    >
      <View style={styles.rows}>
        <InfoRow icon="shopping-bag" label={t('po.field.branch')} value={po.branch_name || t('po.mainStock')} />
        <InfoRow icon="calendar" label={t('po.field.orderDate')} value={formatDay(po.order_date, locale)} />
        {!!po.expected_date && (
          <InfoRow
            icon="clock"
            label={t('po.field.expectedDate')}
            value={joinWithDots(formatDay(po.expected_date, locale), late && t('po.late'))}
            danger={late}
          />
        )}
        {!!po.ordered_at && (
          <InfoRow icon="send" label={t('po.orderedAt')} value={formatUtcInZone(po.ordered_at, locale, zone)} />
        )}
        <Txt v="small">
          {t('po.createdBy', { name: po.created_by_name || '-', date: formatUtcInZone(po.created_at, locale, zone) })}
        </Txt>
        {!!po.notes && (
          <Inset>
            <Txt v="small">{po.notes}</Txt>
          </Inset>
        )}
        {po.status === 'CANCELED' && !!po.cancel_reason && (
          <Txt v="small" color={color.danger}>
            {t('po.canceledBecause', { reason: po.cancel_reason })}
          </Txt>
        )}
        {po.status === 'CLOSED' && (
          <Txt v="small">{joinWithDots(t('po.closedNote', { qty: formatQty(po.qty_canceled, locale) }), po.close_reason)}</Txt>
        )}
      </View>
    </SectionCard>
  );
}

export function MoneyCard({ po, today }: Props) {
  const t = useT();
  const locale = useLocale();
  const overdue = isPaymentOverdue(po, today);
  const rate = po.tax_rate === null || po.tax_rate === undefined ? '' : ` ${percentText(po.tax_rate, locale)}`;
  return (
    <SectionCard title={t('po.paymentTitle')}>
      <View style={styles.rows}>
        <MoneyRow label={t('po.subtotal')} value={formatIdr(po.subtotal)} />
        {po.discount_amount > 0 && <MoneyRow label={t('po.field.discount')} value={`−${formatIdr(po.discount_amount)}`} />}
        {po.tax_amount > 0 && <MoneyRow label={t('po.field.tax') + rate} value={formatIdr(po.tax_amount)} />}
        {po.shipping_amount > 0 && <MoneyRow label={t('po.field.shipping')} value={formatIdr(po.shipping_amount)} />}
        <MoneyRow strong label={t('po.grandTotal')} value={formatIdr(po.grand_total)} />
        {po.received_value > 0 && <MoneyRow label={t('po.receivedValue')} value={formatIdr(po.received_value)} />}
        {/* The shop can cancel an order that it has already paid for. */}
        {!isPlacedOrder(po) && po.paid_amount > 0 && <MoneyRow strong label={t('po.paid')} value={formatIdr(po.paid_amount)} />}
        {isPlacedOrder(po) && (
          <>
            <Divider />
            <MoneyRow label={t('po.paid')} value={formatIdr(po.paid_amount)} />
            <MoneyRow strong label={t('po.amountDue')} value={formatIdr(po.amount_due)} danger={overdue && po.amount_due > 0} />
            {!!po.due_date && (
              <MoneyRow
                label={t('po.dueDate')}
                value={joinWithDots(formatDay(po.due_date, locale), overdue && t('po.overdue'))}
                danger={overdue}
              />
            )}
            {!!po.paid_at && <MoneyRow label={t('po.paidAt')} value={formatDay(po.paid_at, locale)} />}
            {!!po.payment_note && <Txt v="small">{po.payment_note}</Txt>}
          </>
        )}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 }, rows: { gap: 10 } });
