import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { hexToRgba } from '@/lib/look/colour';
import { money } from '@/lib/numbers/money';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosOrder } from '@/pos/data/orderRecord';
import { useUserStore } from '@/pos/data/session';
import { useCurrency } from '@/pos/data/shopFacts';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { verbatim } from '@/pos/language/current';
import { NotLogin } from '@/pos/navigation/NotLogin';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { useOpenTab } from '@/pos/navigation/useOpenTab';
import { PrintSafe } from '@/pos/styles/ops/PrintSafe';
import { Text } from '@/pos/ui/native';
import { BORDER_COLOR, MUTED_COLOR, paper, TEXT_COLOR, usePaperAccent } from './paper';

/** Returns the order for which the page was opened, and its payment method. */
export function useOrderToPay() {
  const order: PosOrder = useRoute<RouteProp<RootStackParams, 'HowToPayCashPage'>>().params?.orders ?? {};
  const { mst_payments, notes, payment_account } = order.payment_customers?.payments ?? {};
  return { order, name: mst_payments?.payment_name ?? '', logo: mst_payments?.url, notes, account: payment_account };
}

type FrameProps = {
  title: string;
  pinnedHeader?: boolean;
  needsSignIn?: boolean;
  /** Set this for the older design, with a back button in the shop's colour. */
  oldDesign?: boolean;
  children: ReactNode;
};

export function HowToPayFrame({ title, pinnedHeader, needsSignIn, oldDesign, children }: FrameProps) {
  const navigation = useNavigation();
  const openTab = useOpenTab();
  const { color, grey_color } = useGlobalStore(({ state }) => state);
  const signedIn = useUserStore(({ user }) => !!user.token);
  if (needsSignIn && !signedIn) return <NotLogin />;

  const handleBack = () => (navigation.canGoBack() ? navigation.goBack() : openTab('HomePos'));
  const background = { backgroundColor: oldDesign ? grey_color : '#F6F7F9' };
  return (
    <PrintSafe>
      <ScrollView style={[styles.page, background]} stickyHeaderIndices={pinnedHeader ? [0] : undefined}>
        <View style={background}>
          <View style={[paper.row, styles.column, styles.header]}>
            <Tap
              onPress={handleBack}
              accessibilityLabel="Back"
              hitSlop={4}
              style={[styles.side, oldDesign ? { backgroundColor: color.primary } : styles.back]}
            >
              <Icon name="arrow-left" size={20} color={oldDesign ? color.basic : TEXT_COLOR} />
            </Tap>
            <Text accessibilityRole="header" style={[paper.heading, paper.grow, paper.centred, styles.title]}>
              {title}
            </Text>
            <View style={styles.side} />
          </View>
        </View>
        <View style={[styles.column, styles.cards]}>{children}</View>
      </ScrollView>
    </PrintSafe>
  );
}

function AmountDue() {
  const { total_price } = useOrderToPay().order;
  const currency = useCurrency();
  if (total_price == null) return null;
  return (
    <Text selectable style={[paper.heading, styles.amount]}>
      {money(currency, total_price)}
    </Text>
  );
}

export function MethodCard({ textAbove, textBelow }: { textAbove?: string; textBelow?: string }) {
  const { name, logo } = useOrderToPay();
  return (
    <View style={[paper.card, paper.row]}>
      <View style={styles.logo}>
        <OutsidePicture uri={logo} width={40} height={40}>
          <Icon name="credit-card" size={22} color={MUTED_COLOR} />
        </OutsidePicture>
      </View>
      <View style={paper.grow}>
        {!!textAbove && <Text style={paper.small}>{textAbove}</Text>}
        <View style={styles.nameAndAmount}>
          <Text style={paper.heading}>{name}</Text>
          <AmountDue />
        </View>
        {!!textBelow && <Text style={paper.small}>{textBelow}</Text>}
      </View>
    </View>
  );
}

type StepsProps = {
  title: string;
  steps: string[];
  /** The opacity of the shop's colour behind the step numbers. */
  tint?: number;
  icon?: string;
};

export function StepsCard({ title, steps, tint = 0.12, icon }: StepsProps) {
  const accent = usePaperAccent();
  return (
    <View style={paper.card}>
      <View style={paper.row}>
        {!!icon && (
          <View style={[styles.iconBox, { backgroundColor: hexToRgba(accent, 0.08) }]}>
            <Icon name={icon} size={18} color={accent} />
          </View>
        )}
        <Text accessibilityRole="header" style={paper.heading}>
          {title}
        </Text>
      </View>
      {steps.map((step, i) => (
        <View key={step} style={paper.row}>
          <View style={[styles.badge, { backgroundColor: hexToRgba(accent, tint) }]}>
            <Text style={[paper.strong, styles.digit, { color: tint === 1 ? '#FFFFFF' : accent }]}>{i + 1}</Text>
          </View>
          <Text style={[paper.body, paper.grow]}>{step}</Text>
        </View>
      ))}
    </View>
  );
}

export function TextCard({ title, text }: { title: string; text?: string | null }) {
  if (!text) return null;
  return (
    <View style={paper.card}>
      <Text accessibilityRole="header" style={paper.heading}>
        {title}
      </Text>
      <Text selectable style={paper.body}>
        {verbatim(text)}
      </Text>
    </View>
  );
}

/** A QR code that comes as a picture from the shop or the payment gateway. */
export const CodePicture = ({ uri, size }: { uri?: string | null; size: number }) => (
  <OutsidePicture uri={uri} width={size} height={size} alt="QR Code">
    <View style={[StyleSheet.absoluteFill, styles.noCode]}>
      <Icon name="image" size={32} color={MUTED_COLOR} />
    </View>
  </OutsidePicture>
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 16 },
  header: { paddingVertical: 12 },
  title: { fontSize: 18 },
  side: { ...centred, width: 40, height: 40, borderRadius: 20 },
  back: { backgroundColor: '#FFFFFF', borderWidth: 1, borderColor: BORDER_COLOR },
  cards: { gap: 12, paddingBottom: 24 },
  logo: { padding: 4, borderRadius: 12, borderWidth: 1, borderColor: BORDER_COLOR },
  nameAndAmount: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  amount: { fontSize: 20 },
  iconBox: { ...centred, width: 36, height: 36, borderRadius: 10 },
  badge: { ...centred, width: 26, height: 26, borderRadius: 13 },
  digit: { fontSize: 12 },
  noCode: { ...centred, borderRadius: 12, backgroundColor: '#ECEEF1' },
});
