import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { Avatar } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { whatsappUrl } from '@/lib/links/phone';
import { formatCurrency } from '@/lib/numbers/money';
import { openLink } from '@/platform/apps/openLink';
import { copyText } from '@/platform/files/share';
import { MoneyRow } from '@/ui/InfoRow';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/customers/passPayments';
import '@/texts/orders/sales';
import type { OrderFacts } from './orderFacts';

export function CustomerTile({ name, phone }: { name: string; phone?: string | null }) {
  const t = useT();
  const toast = useToast();
  const chat = whatsappUrl(phone);
  const openChat = async () => (await openLink(chat)) || toast.error(t('sales.linkFailed'));
  return (
    <Card style={styles.row}>
      <Avatar text={[...name][0].toUpperCase()} size={40} />
      <View style={styles.texts}>
        <Txt v="tiny">{t('sales.customer')}</Txt>
        <Txt v="bodyBold" numberOfLines={1}>
          {name}
        </Txt>
        {!!phone && <Txt v="small">{phone}</Txt>}
      </View>
      {!!chat && <Button variant="success" size="sm" icon="message-circle" label="WhatsApp" onPress={openChat} />}
    </Card>
  );
}

export function LedgerTile({ facts }: { facts: OrderFacts }) {
  const t = useT();
  const { color } = useUi();
  const { pass } = useShopWords(useLocale());
  const amountRow = (label: string, amount: number, sign = '') =>
    amount > 0 && <MoneyRow label={label} value={sign + formatCurrency(amount)} />;
  return (
    <Card style={styles.tile}>
      {facts.lines.length > 0 && <MoneyRow label={t('sales.subtotal')} value={formatCurrency(facts.subtotal)} />}
      {amountRow(t('sales.addedTax'), facts.addedTax)}
      {amountRow(t('sales.deliveryFee'), facts.deliveryFee)}
      {amountRow(t('sales.paymentFee'), facts.paymentFee)}
      {amountRow(t('sales.discount'), facts.discount, '-')}
      {amountRow(t('sales.points'), facts.points, '-')}
      <View style={[styles.divider, { borderColor: color.track }]} />
      <MoneyRow strong label={t('sales.total')} value={formatCurrency(facts.total)} />
      {facts.refunded > 0 && (
        <MoneyRow
          danger
          label={t(facts.isFullyRefunded ? 'sales.refunded' : 'sales.partlyRefunded')}
          value={`-${formatCurrency(facts.refunded)}`}
        />
      )}
      {amountRow(t('m1.rd.coveredTotal', { pass }), facts.passCovered)}
    </Card>
  );
}

export function DeliveryTile({ facts: { payment, delivery, address, shipment } }: { facts: OrderFacts }) {
  const t = useT();
  if (!payment && !delivery && !address && shipment.length === 0) return null;
  return (
    <Card style={styles.tile}>
      <Txt v="label">{t('sales.paymentAndDelivery')}</Txt>
      {!!payment && <MoneyRow label={t('sales.payment')} value={payment} />}
      {!!delivery && <MoneyRow label={t('sales.delivery')} value={delivery} />}
      {!!address && <Txt v="small">{address}</Txt>}
      {shipment.map(({ kind, value }) => (
        <CopyRow key={kind} label={t(`sales.shipment.${kind}`)} value={value} />
      ))}
    </Card>
  );
}

function CopyRow({ label, value }: { label: string; value: string }) {
  const t = useT();
  const toast = useToast();
  const copyValue = async () => (await copyText(value)) === 'failed' && toast.error(t('sales.copyFailed'));
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Txt v="small">{label}</Txt>
        <Txt v="bodyBold" selectable numberOfLines={1}>
          {value}
        </Txt>
      </View>
      <Button
        variant="soft"
        size="sm"
        icon="copy"
        label={t('sales.copy')}
        accessibilityLabel={`${t('sales.copy')} ${label}`}
        onPress={copyValue}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0, gap: 1 },
  divider: { borderTopWidth: 1, borderStyle: 'dashed', marginVertical: 2 },
});
