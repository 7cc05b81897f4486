import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { QrCode } from '@/kit/QrCode';
import { Txt } from '@/kit/Txt';
import { DASHBOARD_ADDRESS } from '@/lib/links/addresses';
import { posDateFormat } from '@/pos/data/posDate';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { soldByName } from '@/pos/signin/staff';
import { DetailCard, InfoRow, type OrderProps } from '../DetailCard';
import { orderTypeText } from '../list/orderRowTexts';
import { OrderStatusPill } from '../OrderStatusPill';
import { useHowToPay } from './howToPay';
import { PrintButton, type Printing, PrintMessage } from './PrintButton';

export function TransactionCard({ order, printing, showMessage }: OrderProps & { printing: Printing; showMessage: boolean }) {
  const push = usePushPage();
  const staff = soldByName(order);
  const viewReceipt = () => push('InvoiceDetailPage', { order, customer: order.customers ?? undefined });
  return (
    <DetailCard title="Transaction">
      <InfoRow strong label="Transaction No" value={order.sales_no || '-'} />
      <InfoRow label="Date" value={posDateFormat(order.created_at, 'DD MMM YYYY HH:mm') || '-'} />
      {!!orderTypeText(order) && <InfoRow label="Order type" value={orderTypeText(order)} />}
      {!!staff && <InfoRow label="Served by" value={verbatim(staff)} />}
      <InfoRow label="Status" value={<OrderStatusPill order={order} />} />
      {order.status !== 'PAYMENT-WAITING' && order.status !== 'CANCELED' && (
        <>
          <PrintButton printing={printing} />
          <Button block variant="surface" icon="file-text" label="View Receipt" onPress={viewReceipt} />
          {showMessage && <PrintMessage printing={printing} />}
        </>
      )}
    </DetailCard>
  );
}

/** Shows the payment method. If the order is unpaid, a button shows how to pay it. `StatusActions` marks the order as paid. */
export function PaymentCard({ order }: OrderProps) {
  const howToPay = useHowToPay();
  const method = order.payment_customers?.payments?.mst_payments;
  return (
    <DetailCard title="Payment">
      <View style={styles.row}>
        <OutsidePicture uri={method?.url} width={44} height={44}>
          <IconWell icon="credit-card" tone="primary" size={44} />
        </OutsidePicture>
        <Txt v="bodyBold" numberOfLines={2} style={styles.grow}>
          {method?.payment_name || '-'}
        </Txt>
        {order.status === 'PAYMENT-WAITING' && (
          <Button size="sm" icon="credit-card" label="Pay now" onPress={() => howToPay(order)} />
        )}
      </View>
    </DetailCard>
  );
}

export const OrderQrCard = ({ order }: OrderProps) => (
  <Card style={styles.row}>
    <QrCode value={`${DASHBOARD_ADDRESS}/sales?id=${order.id}`} size={92} quietZone={6} accessibilityLabel="Order QR" />
    <View style={styles.grow}>
      <Txt v="heading">Order QR</Txt>
      <Txt v="small">Scan to open this order in the dashboard.</Txt>
    </View>
  </Card>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0, gap: 2 },
});
