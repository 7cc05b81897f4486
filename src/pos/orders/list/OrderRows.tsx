import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { useGlobalStore } from '@/pos/data/globalState';
import { linePicture } from '@/pos/data/lineTexts';
import type { PosOrder } from '@/pos/data/orderRecord';
import { posDateFormat } from '@/pos/data/posDate';
import { useCurrency } from '@/pos/data/shopFacts';
import { useTablet } from '@/pos/kit/useTablet';
import { verbatim } from '@/pos/language/current';
import { attendeeLabel } from '@/pos/orderKit/bookingStatusTexts';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import type { OrderProps } from '../DetailCard';
import { OrderStatusPill } from '../OrderStatusPill';
import { goodsText, whoAndWhere } from './orderRowTexts';

/** The row of an order, in the three views of the list. */

type Props = OrderProps & { onOpen: (order: PosOrder) => void };

const numberOf = (order: PosOrder) => `#${order.sales_no ?? ''}`;
const pictureOf = (order: PosOrder) => linePicture(order.sales_detail?.[0] ?? {});

function Total({ order }: OrderProps) {
  const { tabular } = useUi();
  return (
    <Txt v="bodyBold" numberOfLines={1} style={tabular}>
      {money(useCurrency(), order.total_price)}
    </Txt>
  );
}

function LinesAndTime({ order }: OrderProps) {
  const { color } = useUi();
  return (
    <View style={styles.facts}>
      <Icon name="shopping-bag" size={12} color={color.muted} />
      <Txt v="tiny">{order.sales_detail?.length ?? 0}</Txt>
      <Icon name="clock" size={12} color={color.muted} style={styles.clock} />
      <Txt v="tiny">{posDateFormat(order.created_at, 'HH:mm') || '-'}</Txt>
    </View>
  );
}

export const OrderCard = memo(function OrderCard({ order, onOpen }: Props) {
  const { color } = useUi();
  const attendee = useGlobalStore(({ state }) => attendeeLabel(state));
  return (
    <Card onPress={() => onOpen(order)} accessibilityLabel={numberOf(order)} style={styles.card}>
      <View style={styles.row}>
        <OrderThumb uri={pictureOf(order)} />
        <View style={styles.texts}>
          <View style={styles.head}>
            <Txt v="bodyBold" numberOfLines={1} style={styles.number}>
              {numberOf(order)}
            </Txt>
            <OrderStatusPill order={order} />
          </View>
          <Txt v="small" numberOfLines={1}>
            {verbatim(whoAndWhere(order, attendee))}
          </Txt>
        </View>
      </View>
      <Divider dashed />
      <View style={styles.row}>
        <View style={styles.texts}>
          <Txt v="small" color={color.text} numberOfLines={1}>
            {verbatim(goodsText(order, 32))}
          </Txt>
          <LinesAndTime order={order} />
        </View>
        <Total order={order} />
      </View>
    </Card>
  );
});

export const OrderTile = memo(function OrderTile({ order, onOpen }: Props) {
  return (
    <Card onPress={() => onOpen(order)} accessibilityLabel={numberOf(order)} style={styles.tile}>
      <OrderThumb uri={pictureOf(order)} width="100%" height={useTablet() ? 96 : 86} />
      <Txt v="bodyBold" numberOfLines={1}>
        {numberOf(order)}
      </Txt>
      <OrderStatusPill order={order} />
      <Txt v="small" numberOfLines={2} style={styles.grow}>
        {verbatim(goodsText(order, 26))}
      </Txt>
      <Total order={order} />
      <LinesAndTime order={order} />
    </Card>
  );
});

export function OrderTableHead() {
  const { color } = useUi();
  return (
    <View style={[styles.tableRow, { borderBottomWidth: 1, borderBottomColor: color.divider }]}>
      <Txt v="label" style={styles.wideColumn}>
        ORDER
      </Txt>
      <Txt v="label" style={styles.column}>
        CUSTOMER
      </Txt>
      <Txt v="label" style={styles.column}>
        STATUS
      </Txt>
      <View style={styles.lastColumn}>
        <Txt v="label">TOTAL</Txt>
      </View>
    </View>
  );
}

export const OrderTableRow = memo(function OrderTableRow({ order, onOpen, last }: Props & { last: boolean }) {
  const { color } = useUi();
  return (
    <Tap
      onPress={() => onOpen(order)}
      accessibilityLabel={numberOf(order)}
      style={[styles.tableRow, !last && { borderBottomWidth: 1, borderBottomColor: color.divider }]}
    >
      <View style={styles.wideColumn}>
        <Txt v="bodyBold" numberOfLines={1}>
          {numberOf(order)}
        </Txt>
        <Txt v="tiny">{posDateFormat(order.created_at, 'DD MMM YYYY · HH:mm') || '-'}</Txt>
      </View>
      <Txt v="small" color={color.text} numberOfLines={1} style={styles.column}>
        {verbatim(order.customers?.fullname) || 'Guest'}
      </Txt>
      <View style={styles.column}>
        <OrderStatusPill order={order} />
      </View>
      <View style={styles.lastColumn}>
        <Total order={order} />
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 14 },
  tile: { flexGrow: 1, padding: 10, gap: 5 },
  grow: { flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 6 },
  number: { flexShrink: 1 },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  clock: { marginLeft: 8 },
  tableRow: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  wideColumn: { flex: 1.5, minWidth: 0 },
  column: { flex: 1, minWidth: 0 },
  lastColumn: { flex: 1, alignItems: 'flex-end' },
});
