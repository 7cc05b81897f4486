import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { darkenTo, onPrimary } from '@/lib/look/colour';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { printHtml, sharePdf } from '@/platform/printing/print';
import { HtmlView } from '@/platform/views/HtmlView';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { say } from '@/pos/language/current';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { PrintSafe } from '@/pos/styles/ops/PrintSafe';
import { Text } from '@/pos/ui/native';

const TEXT_COLOR = '#111827';

const showNotice = (message: string) => PosAlerts.info(message, 'Shipping Label');

async function download(html: string) {
  const { savedAt } = await sharePdf(html);
  if (savedAt) showNotice(formatTemplate(say('Label PDF saved at {uri}'), { uri: savedAt }));
}

/** The preview of a parcel's label. It has the same colours in every theme. */
export const ShippingLabelPagePrintSafe = () => (
  <PrintSafe>
    <ShippingLabelPage />
  </PrintSafe>
);

function ShippingLabelPage() {
  const navigation = useNavigation();
  const { html = '', sales_no } = useRoute<RouteProp<RootStackParams, 'ShippingLabelPage'>>().params ?? {};
  const mainColor = useGlobalStore(({ state }) => state.main_color) || TEXT_COLOR;
  const withLabel = (job: (html: string) => Promise<void>) => () =>
    html ? job(html).catch(() => {}) : showNotice('Label preview is empty.');
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.row}>
        <Tap onPress={navigation.goBack} accessibilityLabel="Back" style={styles.back}>
          <Icon name="arrow-left" size={24} color={darkenTo(mainColor, 3)} />
        </Tap>
        <View style={styles.grow}>
          <Text accessibilityRole="header" style={styles.title}>
            Shipping Label
          </Text>
          <Text style={styles.number}>{sales_no || 'shipping-label'}</Text>
        </View>
      </View>
      <View style={styles.row}>
        <LabelButton icon="download" label="Download PDF" fill={mainColor} onPress={withLabel(download)} />
        <LabelButton icon="printer" label="Print" fill={TEXT_COLOR} onPress={withLabel(printHtml)} />
      </View>
      <View style={styles.paper}>{!!html && <HtmlView html={html} title="Shipping Label" />}</View>
    </ScrollView>
  );
}

function LabelButton({ icon, label, fill, onPress }: { icon: string; label: string; fill: string; onPress: () => void }) {
  const color = onPrimary(fill);
  return (
    <Tap onPress={onPress} accessibilityLabel={label} style={[styles.row, styles.action, { backgroundColor: fill }]}>
      <Icon name={icon} size={18} color={color} />
      <Text style={[styles.actionText, { color }]}>{label}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F3F4F6' },
  content: { flexGrow: 1, width: '100%', maxWidth: 720, minWidth: 352, alignSelf: 'center', padding: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: 'Lato-Bold', fontSize: 18, color: TEXT_COLOR },
  number: { fontFamily: 'Lato-Regular', fontSize: 13, color: '#4B5563' },
  action: { flex: 1, height: 48, borderRadius: 12, justifyContent: 'center' },
  actionText: { fontFamily: 'Lato-Bold', fontSize: 14 },
  paper: {
    flexGrow: 1,
    minHeight: 520,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: '#E5E7EB',
    backgroundColor: '#FFFFFF',
  },
});
