import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { DetailCard, InfoRow, type OrderProps, ShadedBox } from '../DetailCard';
import { skipsShipping } from '../fulfilment';
import { type CourierLogoPreset, getCourierLogoPreset } from './courierLogos';
import { readShipment, shippingLabelData } from './shipment';
import { buildShippingLabelHtml } from './shippingLabelHtml';

export function ShippingCard({ order }: OrderProps) {
  const { color } = useUi();
  const push = usePushPage();
  const sender = { sessionShop: useUserStore(({ user }) => user.shop), publicShop: useGlobalStore(({ state }) => state) };
  const { fields, method, courierName, ...shipment } = readShipment(order, sender);
  if (!method || skipsShipping(order, sender.publicShop.shop_type)) return null;

  function generateShippingLabel() {
    try {
      const html = buildShippingLabelHtml(shippingLabelData(order, sender));
      push('ShippingLabelPage', { html, sales_no: order.sales_no || 'shipping-label' });
    } catch {
      PosAlerts.error('Failed to generate shipping label. Please try again.', 'Shipping Label');
    }
  }

  return (
    <DetailCard title="Shipping">
      {shipment.isCourierShipment && (
        <View style={styles.courier}>
          <CourierBadge preset={getCourierLogoPreset(shipment.courierCode, courierName)} />
          <View style={styles.grow}>
            <Txt v="bodyBold">{verbatim(courierName)}</Txt>
            <Txt v="small">{verbatim(fields.serviceName)}</Txt>
          </View>
        </View>
      )}
      <InfoRow strong label="Method" value={method} />
      {!!shipment.chosenService && <InfoRow label="Service" value={verbatim(shipment.chosenService)} />}
      {shipment.isCourierShipment && (
        <ShadedBox>
          <Txt v="label">Address</Txt>
          <View>
            <Txt v="smallBold">{`${fields.recipientName} (${fields.recipientPhone})`}</Txt>
            <Txt v="small" color={color.text}>
              {verbatim(fields.recipientAddress)}
            </Txt>
            <Txt v="small">{verbatim(shipment.area.join(', '))}</Txt>
          </View>
        </ShadedBox>
      )}
      {shipment.canTrackShipment && (
        <ListRow
          icon="truck"
          title="Track Shipping"
          subtitle={fields.waybillId}
          onPress={() =>
            push('ShippingTrackingPage', { waybillId: shipment.trackingNumber, shippingServiceName: fields.serviceName })
          }
        />
      )}
      {shipment.canGenerateLabel && (
        <Button block variant="soft" icon="printer" label="Generate Shipping Label" onPress={generateShippingLabel} />
      )}
    </DetailCard>
  );
}

function CourierBadge({ preset: { logoUrl, label, sublabel, bg, fg } }: { preset: CourierLogoPreset }) {
  return (
    <View style={styles.plate}>
      <OutsidePicture uri={logoUrl} width={112} height={46} alt={label}>
        <View style={[StyleSheet.absoluteFill, styles.badge, { backgroundColor: bg }]}>
          <Txt v="bodyBold" color={fg} numberOfLines={1}>
            {label}
          </Txt>
          <Txt v="tiny" color={fg} numberOfLines={1} style={styles.sublabel}>
            {sublabel}
          </Txt>
        </View>
      </OutsidePicture>
    </View>
  );
}

const styles = StyleSheet.create({
  courier: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  plate: { borderRadius: 10, overflow: 'hidden', backgroundColor: '#FFFFFF' },
  badge: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  sublabel: { fontSize: 9 },
});
