import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { BottomBar } from '@/kit/Screen';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { SaleStatus } from '@/pos/data/orderRecord';
import { useShopType } from '@/pos/data/shopFacts';
import { useTablet } from '@/pos/kit/useTablet';
import { say } from '@/pos/language/current';
import { isRefunded, nextStatus, orderStatusLabel } from '@/pos/orderKit/orderStatus';
import type { OfOrder } from '../DetailCard';

type Props = OfOrder & {
  pendingStatus?: SaleStatus;
  markingPaid: boolean;
  /** Its cash was taken, but the order asks for another sum by now. */
  totalChanged: boolean;
  /** Counts the dialogs that have closed over the bar: their buttons stood where these stand. */
  uncovered: number;
  onChange: (status: SaleStatus) => void;
};

/** Moves an order to its next step; one that is not paid yet can be canceled. */
export function StatusActions({ order, pendingStatus, markingPaid, totalChanged, uncovered, onChange }: Props) {
  const wide = useTablet();
  const shopType = useShopType();
  const next = isRefunded(order) ? undefined : nextStatus(order.status);
  if (!next) return null;
  const unpaid = next === 'PAID';
  const label = orderStatusLabel(next, shopType);
  const marking = unpaid && markingPaid;
  const shared = { size: 'lg', disabled: !!pendingStatus || marking, style: wide ? styles.wide : styles.narrow } as const;
  return (
    <BottomBar>
      {/* The button bears the name of the next step, which does not say that it takes the order as paid. */}
      {unpaid && !marking && (
        <Txt v="tiny" style={[styles.column, styles.hint]}>
          {totalChanged
            ? 'Not marked paid: the total has changed. Check the amount with the customer.'
            : formatTemplate(say('Payment received? Tap “{step}” to mark it paid.'), { step: say(label) })}
        </Txt>
      )}
      <View style={[styles.column, styles.bar]}>
        {unpaid && (
          <Button
            {...shared}
            variant="danger"
            icon="x-circle"
            label="Cancel Order"
            loading={pendingStatus === 'CANCELED'}
            onPress={() => onChange('CANCELED')}
          />
        )}
        <Button
          {...shared}
          icon="check"
          label={label}
          loading={pendingStatus === next || marking}
          onPress={() => onChange(next)}
        />
        {/* The next step takes the place of the last, or a colleague's bill joins this one; and no step can be taken back. */}
        <SlipGuard key={`${next}:${uncovered}:${order.total_price}`} />
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  column: { width: '100%', maxWidth: 1100, alignSelf: 'center' },
  hint: { textAlign: 'right', marginBottom: 6 },
  // Two of them do not fit the smallest tablets.
  wide: { flexBasis: 320, flexShrink: 1 },
  narrow: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 10 },
});
