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
import type { OrderProps } from '../DetailCard';

type Props = OrderProps & {
  pendingStatus?: SaleStatus;
  markingPaid: boolean;
  /** Whether the order's total has changed since the customer paid in cash. */
  totalChanged: boolean;
  /** How many dialogs have closed. After each one, ignore taps for a moment: the dialog had buttons in the same place. */
  closedDialogs: number;
  onChange: (status: SaleStatus) => void;
};

/** Moves an order to its next step, or cancels an unpaid order. */
export function StatusActions({ order, pendingStatus, markingPaid, totalChanged, closedDialogs, onChange }: Props) {
  const wide = useTablet();
  const shopType = useShopType();
  const next = isRefunded(order) ? undefined : nextStatus(order.status);
  if (!next) return null;
  const isUnpaid = next === 'PAID';
  const label = orderStatusLabel(next, shopType);
  const isBeingMarked = isUnpaid && markingPaid;
  const buttonProps = {
    size: 'lg',
    disabled: !!pendingStatus || isBeingMarked,
    style: wide ? styles.wide : styles.narrow,
  } as const;
  return (
    <BottomBar>
      {/* Explain the button, because its label may not say that a tap marks the order as paid. */}
      {isUnpaid && !isBeingMarked && (
        <Txt v="tiny" style={[styles.column, styles.hint]}>
          {totalChanged
            ? 'Not marked paid: the total has changed. Check the amount with the customer.'
            : formatTemplate(say('Payment received? Tap “{step}” to mark it paid.'), { step: say(label) })}
        </Txt>
      )}
      <View style={[styles.column, styles.bar]}>
        {isUnpaid && (
          <Button
            {...buttonProps}
            variant="danger"
            icon="x-circle"
            label="Cancel Order"
            loading={pendingStatus === 'CANCELED'}
            onPress={() => onChange('CANCELED')}
          />
        )}
        <Button
          {...buttonProps}
          icon="check"
          label={label}
          loading={pendingStatus === next || isBeingMarked}
          onPress={() => onChange(next)}
        />
        {/* Steps cannot be undone, so ignore taps for a moment when a dialog closes, and when the total or the step changes. */}
        <SlipGuard key={`${next}:${closedDialogs}:${order.total_price}`} />
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  column: { width: '100%', maxWidth: 1100, alignSelf: 'center' },
  hint: { textAlign: 'right', marginBottom: 6 },
  // Two buttons with a width of 320 points do not fit on the smallest tablets, so let them shrink.
  wide: { flexBasis: 320, flexShrink: 1 },
  narrow: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 10 },
});
