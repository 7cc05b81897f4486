import { StyleSheet, View } from 'react-native';
import { Tap } from '@/kit/Tap';
import { isCanceledStatus, isPaidStatus } from '@/pos/data/orderRecord';
import { useNextOrder } from '@/pos/orders/detail/useNextOrder';
import { Shimmer } from '@/pos/styles/placeholders/Shimmer';
import { Text } from '@/pos/ui/native';
import { CodePicture, HowToPayFrame, MethodCard, StepsCard, TextCard, useOrderToPay } from './HowToPayFrame';
import { PAYER_TEXTS, QRIS_STEPS } from './instructionSteps';
import { paper, usePaperAccent } from './paper';
import { QRISCard } from './QRISCard';
import { usePaymentStatus } from './usePaymentStatus';

/** Shows the QR code with which the customer pays an order, and whether the payment has arrived. */
export function HowToPayQrisAutoPage() {
  const { order, notes } = useOrderToPay();
  const { status, checkOrderStatus } = usePaymentStatus(order);
  const { qr_url, expired_at } = order.trx ?? {};
  /** Hide the QR code and the steps if the order is canceled or expired, so that the customer does not pay for it. */
  const isClosed = isCanceledStatus(status);
  return (
    <HowToPayFrame title={PAYER_TEXTS.qrisTitle} needsSignIn>
      <PaymentStatusBanner status={status} onCheck={checkOrderStatus} />
      <MethodCard textAbove={PAYER_TEXTS.method} />
      {!isClosed && (
        <View style={paper.card}>
          <Text accessibilityRole="header" style={paper.heading}>
            {PAYER_TEXTS.scan}
          </Text>
          <QRISCard>
            {qr_url ? <CodePicture uri={qr_url} size={220} /> : <Shimmer width={220} height={220} rounded="xl" />}
          </QRISCard>
          <Text style={[paper.small, paper.centred]}>{PAYER_TEXTS.validUntil + (expired_at || '-')}</Text>
        </View>
      )}
      {!isClosed && <StepsCard title={PAYER_TEXTS.steps} steps={QRIS_STEPS} />}
      <TextCard title={PAYER_TEXTS.note} text={notes} />
    </HowToPayFrame>
  );
}

function PaymentStatusBanner({ status, onCheck }: { status: string; onCheck: () => void }) {
  const accent = usePaperAccent();
  const startNextOrder = useNextOrder();
  const [isPaid, isClosed] = [isPaidStatus(status), isCanceledStatus(status)];
  return (
    <View style={[paper.card, paper.row, styles.strip, isPaid && styles.paid]}>
      <View style={[styles.dot, { backgroundColor: isPaid ? '#059669' : isClosed ? '#DC2626' : '#F59E0B' }]} />
      <Text accessibilityLiveRegion="polite" style={[paper.strong, paper.grow, isPaid && styles.paidText]}>
        {isPaid ? PAYER_TEXTS.received : isClosed ? PAYER_TEXTS.closed : PAYER_TEXTS.waiting}
      </Text>
      {isPaid ? (
        <Tap onPress={startNextOrder} accessibilityLabel="New order" style={[styles.next, { backgroundColor: accent }]}>
          <Text style={[paper.strong, styles.nextText]}>New Order</Text>
        </Tap>
      ) : (
        <Tap onPress={onCheck} accessibilityLabel={PAYER_TEXTS.check} hitSlop={8} style={styles.check}>
          <Text style={[paper.strong, { color: accent }]}>{PAYER_TEXTS.check}</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { paddingVertical: 8, gap: 8 },
  paid: { backgroundColor: '#ECFDF5', borderColor: '#A7F3D0' },
  paidText: { color: '#065F46' },
  dot: { width: 10, height: 10, borderRadius: 5 },
  next: { height: 44, paddingHorizontal: 14, borderRadius: 12, justifyContent: 'center' },
  nextText: { color: '#FFFFFF' },
  check: { height: 44, justifyContent: 'center' },
});
