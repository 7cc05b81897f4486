import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { PosOrder, PosOrderLine } from '@/pos/data/orderRecord';
import { posDateFormat } from '@/pos/data/posDate';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { countsText, laneOf, optionsText, orderTypeOf, paidAt, tableText, waitingTime } from './orderLanesModel';
import { CookNote, Quantity, Tag } from './ticketParts';

type NextProps = { order: PosOrder; moving: boolean; onNext: (order: PosOrder) => void };
type Props = NextProps & { now: number; onOpen: (order: PosOrder) => void };

export const OrderTicket = memo(function OrderTicket({ now, onOpen, ...buttonProps }: Props) {
  const { color, radius } = useUi();
  const t = useTranslate();
  const maxLines = useWindowDimensions().width < 640 ? 2 : 3;
  const { order } = buttonProps;
  const lines = order.sales_detail ?? [];
  const type = orderTypeOf(order);
  return (
    <Card style={styles.stack}>
      <Tap onPress={() => onOpen(order)} accessibilityLabel={`#${order.sales_no}`} style={styles.stack}>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Txt v="heading">{`#${order.sales_no}`}</Txt>
            <Txt v="small">{verbatim(order.customers?.fullname) || 'Guest'}</Txt>
          </View>
          <Tag large icon="clock" {...waitingTime(order, now, t)} />
        </View>
        <View style={styles.row}>
          <Icon name={type.icon} size={14} color={color.muted} />
          <Txt v="smallBold" style={styles.grow}>{`${t(type.label)} · ${tableText(order, t)}`}</Txt>
        </View>
        {lines.slice(0, maxLines).map((line) => (
          <Dish key={line.id} line={line} />
        ))}
        {lines.length > maxLines && <Txt v="small">{`+${lines.length - maxLines} ${t('more items')}`}</Txt>}
        <Divider dashed style={styles.divider} />
        <View style={[styles.row, styles.apart]}>
          <Txt v="tiny">{countsText(order, t)}</Txt>
          <Txt v="tiny">{formatTemplate(t('Paid {time}'), { time: posDateFormat(paidAt(order), 'DD MMM • HH:mm') })}</Txt>
        </View>
      </Tap>
      {laneOf(order.status)?.next ? (
        <NextButton {...buttonProps} />
      ) : (
        <View style={[styles.row, styles.ready, { backgroundColor: color.successSoft, borderRadius: radius.button }]}>
          <Icon name="check" size={18} color={color.success} />
          <Txt v="bodyBold" color={color.success}>
            Ready
          </Txt>
        </View>
      )}
    </Card>
  );
});

const Dish = ({ line }: { line: PosOrderLine }) => (
  <View style={styles.row}>
    <Quantity qty={line.qty} />
    <View style={styles.grow}>
      <Txt v="bodyBold">{verbatim(line.products?.product_name) || '-'}</Txt>
      {!!optionsText(line) && <Txt v="smallBold">{verbatim(optionsText(line))}</Txt>}
      {!!line.notes && <CookNote note={line.notes} />}
    </View>
  </View>
);

export function NextButton({ order, moving, onNext }: NextProps) {
  const nextStep = laneOf(order.status)?.next;
  if (!nextStep) return null;
  const { variant, icon, label } = nextStep;
  return (
    <Button
      variant={variant}
      icon={icon}
      label={moving ? 'Updating...' : label}
      disabled={moving}
      onPress={() => onNext(order)}
    />
  );
}

const styles = StyleSheet.create({
  stack: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0, gap: 2 },
  apart: { justifyContent: 'space-between', flexWrap: 'wrap' },
  divider: { marginVertical: 0 },
  ready: { justifyContent: 'center', height: 46 },
});
