import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GPN_LOGO, QRIS_ASSOCIATION, QRIS_LOGO } from '@/lib/links/addresses';
import { useGlobalStore } from '@/pos/data/globalState';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { say } from '@/pos/language/current';
import { Text } from '@/pos/ui/native';
import { PAYER_TEXTS } from './instructionSteps';
import { paper } from './paper';

const RED = '#DC2626';

/** The standard frame around a QRIS code. Customers in Indonesia recognise the code by this frame. */
export function QRISCard({ children }: { children: ReactNode }) {
  const shop = useGlobalStore(({ state }) => state.shop_name);
  return (
    <View style={styles.card}>
      <View style={[styles.band, styles.corner]} />
      <View style={[styles.band, styles.edge]} />
      <View style={styles.logos}>
        <OutsidePicture uri={QRIS_LOGO} width={120} height={40} alt="QRIS">
          <Text style={[paper.heading, styles.qris]}>QRIS</Text>
        </OutsidePicture>
        <OutsidePicture uri={GPN_LOGO} width={40} height={40} alt="GPN">
          <Text style={[paper.strong, styles.gpn]}>GPN</Text>
        </OutsidePicture>
      </View>
      <View>
        <Text style={[paper.heading, paper.centred]}>{PAYER_TEXTS.merchant}</Text>
        <Text style={[paper.body, paper.centred]}>{say('Shop: ') + (shop ?? '')}</Text>
      </View>
      <View style={styles.slot}>{children}</View>
      <View style={styles.foot}>
        <Text style={[paper.strong, styles.footText]}>{PAYER_TEXTS.slogan}</Text>
        <Text style={[paper.body, styles.footText]}>{PAYER_TEXTS.apps + QRIS_ASSOCIATION}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 10,
    padding: 16,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 10px rgba(17,24,39,0.14)',
  },
  band: { position: 'absolute', height: 150, backgroundColor: RED, transform: [{ rotate: '-45deg' }] },
  corner: { width: 250, right: -90, bottom: -90 },
  edge: { width: 150, left: -90, top: '30%' },
  logos: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between' },
  qris: { alignSelf: 'flex-start', fontSize: 26, letterSpacing: 1 },
  gpn: { color: RED },
  slot: { padding: 6, borderRadius: 12, backgroundColor: '#FFFFFF', boxShadow: '0 1px 4px rgba(17,24,39,0.16)' },
  // Keep the text away from the red corner.
  foot: { maxWidth: 170, marginBottom: 34 },
  footText: { fontSize: 11, lineHeight: 15, textAlign: 'center' },
});
