/*
 * Shows one customer in a sheet: contact details, points, the credit account and, if the shop has
 * the passes module, the passes. The parent owns the selection: a customer opens the sheet, and
 * null closes it. A local copy of the last customer keeps the content filled while the sheet
 * closes. Opening an order from the passes card closes the sheet before the order page is pushed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import type { GlyphName } from '@/kit/icons/Glyph';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { CustomerCreditCard } from '@/pos/credit/CustomerCreditCard';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { useModule } from '@/pos/data/shopModules';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { CustomerPassesCard } from '@/pos/passes/CustomerPassesCard';
import { CustomerAvatar, PointsPill } from './CustomerRows';
import { orDash, pointsOf } from './customerRules';

export function CustomerDetailSheet({ customer: selected, onClose }: { customer: PosCustomer | null; onClose: () => void }) {
  const sellsPasses = useModule('passes');
  const pushPage = usePushPage();
  // While the sheet closes, it still shows the last customer.
  const [customer, setCustomer] = useState(selected);
  // Setting state during the render makes React render again before it shows anything, so the
  // previous customer does not flash up. The comparison ends this after one extra pass.
  if (selected && selected !== customer) setCustomer(selected);
  // Null until the first customer is selected. The hooks stand above this return, so that their
  // order stays the same between renders.
  if (!customer) return null;

  function openOrder(sales_id: number) {
    // Without this, the selection would stay set while the order page opens.
    onClose();
    pushPage('TransactionDetailPage', { sales_id });
  }

  const points = pointsOf(customer);
  return (
    <Sheet
      visible={!!selected}
      onClose={onClose}
      title="Customer Detail"
      footer={<Button size="lg" label="Close" onPress={onClose} block />}
    >
      <View style={styles.cards}>
        <Card style={styles.row}>
          <CustomerAvatar customer={customer} size={56} />
          <View style={styles.texts}>
            <Txt v="title" numberOfLines={2}>
              {verbatim(orDash(customer.fullname))}
            </Txt>
            {points > 0 && <PointsPill points={points} />}
          </View>
        </Card>
        <Card>
          <InfoLine icon="mail" label="Email" value={orDash(customer.email)} />
          <Divider />
          <InfoLine icon="phone" label="Phone" value={orDash(customer.phone)} />
          <Divider />
          <InfoLine icon="map-pin" label="Address" value={orDash(customer.address)} />
        </Card>
        {!!customer.id && <CustomerCreditCard customerId={customer.id} />}
        {!!customer.id && sellsPasses && <CustomerPassesCard customerId={customer.id} onOpenOrder={openOrder} />}
      </View>
    </Sheet>
  );
}

/**
 * The text column takes the width beside the icon, so a long address wraps there. The value is
 * selectable, so that it can be copied.
 */
const InfoLine = ({ icon, label, value }: { icon: GlyphName; label: string; value: string }) => (
  <View style={styles.row}>
    <IconWell icon={icon} tone="primary" size={36} />
    <View style={styles.texts}>
      <Txt v="label">{label}</Txt>
      <Txt selectable>{verbatim(value)}</Txt>
    </View>
  </View>
);

const styles = StyleSheet.create({
  cards: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 3 },
});
