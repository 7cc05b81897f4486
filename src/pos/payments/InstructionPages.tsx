import { useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { QrCode } from '@/kit/QrCode';
import { Tap } from '@/kit/Tap';
import { verbatim } from '@/pos/language/current';
import { BusyLayer } from '@/pos/ui/Loader';
import { Text } from '@/pos/ui/native';
import { BankAccountsCard } from './BankAccountsCard';
import { CodePicture, HowToPayFrame, MethodCard, StepsCard, TextCard, useOrderToPay } from './HowToPayFrame';
import { BANK_STEPS, CASH_STEPS, ownAccountSteps, PAYER_TEXTS, VIRTUAL_ACCOUNT_STEPS } from './instructionSteps';
import { paper, usePaperAccent } from './paper';

export function HowToPayCashPage() {
  const { order, notes } = useOrderToPay();
  const code = JSON.stringify({ sales_id: order.id ?? undefined, sales_no: order.sales_no ?? undefined });
  return (
    <HowToPayFrame title="How To Pay">
      <MethodCard textBelow="Payment at cashier" />
      <View style={[paper.card, paper.middle]}>
        <QrCode value={code} size={200} accessibilityLabel="Order QR" />
        <Text style={paper.heading}>Show QR to Cashier</Text>
        <Text style={[paper.small, paper.centred]}>{PAYER_TEXTS.showCode}</Text>
      </View>
      <StepsCard title="Payment Instructions" icon="info" steps={CASH_STEPS} tint={0.1} />
      <TextCard title="Notes" text={notes} />
    </HowToPayFrame>
  );
}

export const HowToPayBankPage = () => (
  <HowToPayFrame title={PAYER_TEXTS.bankTitle}>
    <MethodCard />
    <BankAccountsCard />
    <StepsCard title={PAYER_TEXTS.steps} steps={BANK_STEPS} />
    <TextCard title={PAYER_TEXTS.note} text={useOrderToPay().notes} />
  </HowToPayFrame>
);

export function HowToPayBankVAPage() {
  const { order, notes } = useOrderToPay();
  const color = usePaperAccent();
  return (
    <HowToPayFrame title={PAYER_TEXTS.virtualTitle} needsSignIn>
      <MethodCard />
      <View style={[paper.card, paper.middle]}>
        <Text style={paper.small}>{PAYER_TEXTS.virtualNumber}</Text>
        <Text selectable style={[paper.heading, styles.number, { color }]}>
          {order.trx?.va_number}
        </Text>
        <Text style={paper.strong}>{order.trx?.bank?.toUpperCase()}</Text>
        <Text style={paper.small}>{PAYER_TEXTS.validUntil + (order.trx?.expired_at ?? '')}</Text>
      </View>
      <StepsCard title={PAYER_TEXTS.steps} steps={VIRTUAL_ACCOUNT_STEPS} />
      <TextCard title={PAYER_TEXTS.note} text={notes} />
    </HowToPayFrame>
  );
}

/** Explains how to pay with any e-wallet, or with the shop's own QR code. */
export function HowToPayGopayPage() {
  const { name, notes, account } = useOrderToPay();
  const picture = account?.url || account?.image_url;
  return (
    <HowToPayFrame title="How To Pay" pinnedHeader>
      <MethodCard textBelow="Transfer payment information" />
      <View style={paper.card}>
        {!!picture && <EnlargingCode uri={picture} />}
        <Fact label="Account Name" value={account?.account_name} />
        <Fact label="Account Number" value={account?.account_no} />
      </View>
      <TextCard title="Payment Link" text={account?.link_url} />
      <StepsCard title="Payment Instructions" steps={ownAccountSteps(name)} tint={1} />
      <TextCard title="Notes" text={notes} />
    </HowToPayFrame>
  );
}

const Fact = ({ label, value }: { label: string; value?: string | null }) => (
  <View>
    <Text style={paper.small}>{label}</Text>
    <Text selectable style={paper.heading}>
      {verbatim(value)}
    </Text>
  </View>
);

/** Fills the screen with the QR code after a tap, so that a camera can read it from further away. */
function EnlargingCode({ uri }: { uri: string }) {
  const { width, height } = useWindowDimensions();
  const [large, setLarge] = useState(false);
  return (
    <>
      <Tap onPress={() => setLarge(true)} accessibilityLabel="Enlarge QR code" style={paper.middle}>
        <CodePicture uri={uri} size={240} />
      </Tap>
      <Modal aria-label="QR Code" visible={large} onRequestClose={() => setLarge(false)} animationType="fade">
        <Tap onPress={() => setLarge(false)} accessibilityLabel="Close" style={styles.large}>
          <CodePicture uri={uri} size={Math.min(width, height - 80) - 24} />
          <Text style={paper.strong}>Close</Text>
        </Tap>
        <BusyLayer />
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  number: { fontSize: 24, letterSpacing: 1 },
  large: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: '#FFFFFF' },
});
