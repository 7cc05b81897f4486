import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { openLink } from '@/platform/apps/openLink';
import { useGlobalStore } from '@/pos/data/globalState';
import { say, verbatim } from '@/pos/language/current';
import { Text } from '@/pos/ui/native';
import { CodePicture, HowToPayFrame, MethodCard, useOrderToPay } from './HowToPayFrame';
import { GATEWAY_PARAGRAPH } from './instructionSteps';
import { paper } from './paper';

/** Pages with a QR code of the payment gateway, in an older design. They do not check whether the payment has arrived. */

export function HowToPayGopayAutoPage() {
  const { trx } = useOrderToPay().order;
  const { primary, basic } = useGlobalStore(({ state }) => state.color);
  return (
    <GatewayQrPage title="How To Pay Gopay" label="QR Code Gopay">
      <Tap
        onPress={() => openLink(trx?.deeplink_redirect_url, { apps: true })}
        accessibilityLabel="PAY AT GOPAY APP"
        style={[paper.row, styles.button, { backgroundColor: primary }]}
      >
        <Icon name="credit-card" size={18} color={basic} />
        <Text style={[paper.strong, { color: basic }]}>PAY AT GOPAY APP</Text>
      </Tap>
    </GatewayQrPage>
  );
}

export const HowToPayQrisStatic = () => <GatewayQrPage title="How To Pay QRIS" label="QR Code" />;

function GatewayQrPage({ title, label, children }: { title: string; label: string; children?: ReactNode }) {
  const { order, name, notes } = useOrderToPay();
  const card = [paper.card, { backgroundColor: useGlobalStore(({ state }) => state.light_color) }];
  return (
    <HowToPayFrame title={title} needsSignIn oldDesign>
      <MethodCard />
      <View style={[card, paper.middle]}>
        <Text style={paper.heading}>{label}</Text>
        <CodePicture uri={order.trx?.qr_url} size={256} />
        {children}
        <Text style={paper.small}>{say('Expired At ') + (order.trx?.expired_at ?? '')}</Text>
      </View>
      <View style={card}>
        <Text style={paper.heading}>{say('How to Pay Using ') + name}</Text>
        <Text style={paper.body}>{GATEWAY_PARAGRAPH}</Text>
      </View>
      <View style={card}>
        <Text style={paper.heading}>Notes</Text>
        <Text style={paper.body}>{verbatim(notes)}</Text>
      </View>
    </HowToPayFrame>
  );
}

const styles = StyleSheet.create({ button: { height: 48, paddingHorizontal: 20, borderRadius: 12 } });
