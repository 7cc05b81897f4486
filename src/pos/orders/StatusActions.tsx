/*
 * Shows the bottom bar that takes an order to its next status. That status decides the buttons:
 * none hides the bar, PAID adds a cancel button, and another one gives a single button. Nothing is
 * changed here; the chosen status goes to onChange, and progress comes back through pendingStatus
 * and markingPaid.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { BottomBar } from '@/kit/Screen';
import { useTablet } from '@/pos/kit/useTablet';
import { type OfOrder, useShopType } from './DetailCard';
import type { SaleStatus } from './orderRecord';
import { nextStatus, orderStatusLabel } from './orderStatus';

type Props = OfOrder & { pendingStatus?: SaleStatus; markingPaid: boolean; onChange: (status: SaleStatus) => void };

/** Moves an order to its next step; one that is not paid yet can be canceled. */
export function StatusActions({ order, pendingStatus, markingPaid, onChange }: Props) {
  const wide = useTablet();
  const shopType = useShopType();
  const next = nextStatus(order.status);
  if (!next) return null;
  const unpaid = next === 'PAID';
  // markingPaid counts just while PAID is the next step, so it cannot lock the button of a later
  // step.
  const marking = unpaid && markingPaid;
  // Both buttons are disabled together, so a second change cannot be started from this bar while
  // one is pending.
  const shared = { size: 'lg', disabled: !!pendingStatus || marking, style: wide ? styles.wide : styles.narrow } as const;
  return (
    <BottomBar>
      <View style={styles.bar}>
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
          label={orderStatusLabel(next, shopType)}
          loading={pendingStatus === next || marking}
          onPress={() => onChange(next)}
        />
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, width: '100%', maxWidth: 1100, alignSelf: 'center' },
  // Two of them do not fit the smallest tablets.
  wide: { flexBasis: 320, flexShrink: 1 },
  narrow: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 10 },
});
