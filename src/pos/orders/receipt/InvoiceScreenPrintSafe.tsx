import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { darkenTo, onPrimary } from '@/lib/look/colour';
import { getConfig } from '@/lib/sale/orderTax';
import { pause } from '@/lib/time/pause';
import { sharePdf } from '@/platform/printing/print';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { useShopLabel } from '@/pos/data/shopModules';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { PrintSafe } from '@/pos/styles/ops/PrintSafe';
import { Text } from '@/pos/ui/native';
import { type InvoiceRow, invoiceHtml, invoiceOf } from './invoice';

const HIDE_CONTROLS_MS = 500;

/** The receipt of an order, on a white page in every theme. */
export const InvoiceScreenPrintSafe = () => (
  <PrintSafe>
    <InvoiceScreen />
  </PrintSafe>
);

function InvoiceScreen() {
  const navigation = useNavigation();
  const { order = {}, customer } = useRoute<RouteProp<RootStackParams, 'InvoiceDetailPage'>>().params ?? {};
  const shop = useGlobalStore(({ state }) => state);
  const { shop_currency: currency, color } = shop;
  const logo = useUserStore(({ user }) => user.shop?.shop_logo_full_url_s3);
  const [passWord, t] = [useShopLabel('pass_label'), useTranslate()];
  const invoice = invoiceOf(order, customer ?? {}, {
    currency,
    logo,
    seller: [shop.shop_name, shop.shop_address, shop.shop_phone],
    passWord,
    taxLabel: shop.tax_label,
    taxInclusive: getConfig(shop).taxInclusive,
    t,
  });
  const [showControls, setShowControls] = useState(true);
  const { run } = useOneAtATime();

  async function printToFile() {
    setShowControls(false);
    await pause(HIDE_CONTROLS_MS);
    setShowControls(true);
    // Ignore the error: if no PDF can be made, the page stays unchanged.
    await sharePdf(invoiceHtml(invoice)).catch(() => {});
  }

  const rows = (invoiceRows: InvoiceRow[]) => invoiceRows.map((row, i) => <Row key={i} {...row} label={verbatim(row.label)} />);
  return (
    <View style={styles.page}>
      <View style={[styles.column, styles.bar]}>
        {showControls && (
          <Tap onPress={navigation.goBack} accessibilityLabel="Back" style={styles.back}>
            <Icon name="arrow-left" size={30} color={darkenTo(color.primary, 3)} />
          </Tap>
        )}
      </View>
      <ScrollView contentContainerStyle={[styles.column, styles.paper]}>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={[styles.text, styles.bold, styles.title]}>
            {invoice.title}
          </Text>
          {!!logo && <OutsidePicture uri={logo} width={130} height={70} />}
        </View>
        <View style={styles.seller}>
          {invoice.seller.map((text) => (
            <Text key={text} style={styles.text}>
              {verbatim(text)}
            </Text>
          ))}
        </View>
        <Text style={[styles.text, styles.bold]}>{invoice.number}</Text>
        <Text style={[styles.text, styles.date]}>{invoice.date}</Text>
        {invoice.contact.map(({ label, value }) => (
          <Text key={label} style={styles.text}>
            {`${label} ${value}`}
          </Text>
        ))}
        <View style={styles.rule} />
        {rows(invoice.goods)}
        <View style={styles.gap} />
        {rows(invoice.charges)}
        <View style={styles.rule} />
        {rows(invoice.sums)}
        <View style={styles.rule} />
        <Row {...invoice.total} strong />
        {showControls && (
          <Tap
            onPress={() => run(printToFile)}
            accessibilityLabel="Download PDF"
            style={[styles.download, { backgroundColor: color.primary }]}
          >
            <Text style={[styles.text, styles.bold, { color: onPrimary(color.primary) }]}>Download PDF</Text>
          </Tap>
        )}
      </ScrollView>
    </View>
  );
}

function Row({ label, variant, addons, booked, detail, amount, strong }: InvoiceRow & { strong?: boolean }) {
  const textStyle = [styles.text, strong && [styles.bold, styles.total]];
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        <Text style={textStyle}>{label}</Text>
        {!!variant && <Text style={[styles.text, styles.small, styles.variant]}>{verbatim(variant)}</Text>}
        {!!addons && <Text style={[styles.text, styles.small]}>{addons}</Text>}
        {!!booked && <Text style={[styles.text, styles.small]}>{booked}</Text>}
        {!!detail && <Text style={[styles.text, styles.small]}>{detail}</Text>}
      </View>
      <Text style={textStyle}>{amount}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF' },
  column: { width: '100%', maxWidth: 720, alignSelf: 'center' },
  bar: { height: 56, justifyContent: 'center', paddingHorizontal: 12 },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  paper: { paddingHorizontal: 20, paddingBottom: 24, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
  text: { fontFamily: 'Lato-Regular', fontSize: 16, color: '#000000' },
  bold: { fontFamily: 'Lato-Bold' },
  title: { fontSize: 32 },
  seller: { marginBottom: 14 },
  date: { color: '#6B7280', marginBottom: 14 },
  small: { fontSize: 14 },
  variant: { fontStyle: 'italic' },
  total: { fontSize: 20 },
  rule: { height: 1, marginVertical: 10, backgroundColor: '#000000' },
  gap: { height: 14 },
  row: { flexDirection: 'row', gap: 16, paddingVertical: 3 },
  label: { flex: 1 },
  download: { height: 48, marginTop: 20, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
