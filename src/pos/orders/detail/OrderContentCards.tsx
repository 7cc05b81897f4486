import { StyleSheet, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { getConfig } from '@/lib/sale/orderTax';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useGlobalStore } from '@/pos/data/globalState';
import { useCurrency, useShopType } from '@/pos/data/shopFacts';
import { useShopLabel } from '@/pos/data/shopModules';
import { say, verbatim } from '@/pos/language/current';
import { attendeeLabel } from '@/pos/orderKit/bookingStatusTexts';
import { explainSums, type SumRow, signedAmount } from '@/pos/orderKit/orderSums';
import { passCoveredAmount } from '@/pos/passes/passRedeem';
import { DetailCard, InfoRow, type OrderProps } from '../DetailCard';
import { skipsShipping } from '../fulfilment';
import { OrderLine } from './OrderLine';

export function ProductsCard({ order }: OrderProps) {
  const lines = order.sales_detail ?? [];
  const lineProps = {
    currency: useCurrency(),
    isBookingShop: useShopType() === 'BOOKING',
    orderStatus: order.status,
    attendeeLabel: useGlobalStore(({ state }) => attendeeLabel(state)),
    passWord: useShopLabel('pass_label'),
    holderWord: useShopLabel('holder_label'),
  };
  return (
    <DetailCard title="Products" right={<StatusPill label={String(lines.length)} />}>
      {lines.map((detail, i) => (
        <OrderLine key={detail.id ?? i} detail={detail} first={i === 0} {...lineProps} />
      ))}
    </DetailCard>
  );
}

export function SummaryCard({ order }: OrderProps) {
  const { color, tabular } = useUi();
  const [currency, shopType, passWord] = [useCurrency(), useShopType(), useShopLabel('pass_label')];
  const coveredAmount = passCoveredAmount(order);
  const { taxLabel, taxInclusive } = getConfig(useGlobalStore(({ state }) => state));
  const { chargeLabel, beforeSubtotal, beforeTotal } = explainSums(order, say, taxInclusive);
  const signedRow = ({ label, amount }: SumRow) => (
    <InfoRow key={label} label={label} value={signedAmount(amount, (sum) => money(currency, sum))} />
  );
  const chargeRow = (name: string, amount?: number | null) =>
    Number(amount) > 0 && <InfoRow label={chargeLabel(name)} value={money(currency, amount)} />;
  return (
    <DetailCard title="Summary">
      {beforeSubtotal.map(signedRow)}
      <InfoRow label="Total Price" value={money(currency, order.price)} />
      {chargeRow(say('Service'), order.service_charge_amount)}
      {chargeRow(taxLabel, order.tax_amount)}
      <InfoRow label="Payment Fee" value={money(currency, order.payment_customers?.fee)} />
      {!skipsShipping(order, shopType) && <InfoRow label="Shipping Fee" value={money(currency, order.delivery_fee?.fee)} />}
      <InfoRow label="Coupon" value={`-${money(currency, order.coupon_price)}`} valueColor={color.danger} />
      {coveredAmount > 0 && (
        <InfoRow
          label={formatTemplate(say('Paid with {pass}'), { pass: passWord })}
          value={money(currency, coveredAmount)}
          valueColor={color.success}
        />
      )}
      {!!Number(order.points_spend) && (
        <InfoRow label="Used Points" value={`-${money(currency, order.points_spend)}`} valueColor={color.danger} />
      )}
      {beforeTotal.map(signedRow)}
      <Divider dashed style={styles.divider} />
      <View style={styles.row}>
        <Txt v="bodyBold">Grand Total</Txt>
        <Txt v="title" numberOfLines={1} adjustsFontSizeToFit style={[styles.grow, styles.total, tabular]}>
          {money(currency, order.total_price)}
        </Txt>
      </View>
    </DetailCard>
  );
}

export function CustomerCard({ order }: OrderProps) {
  const { fullname, phone, email, address } = order.customers ?? {};
  const name = fullname?.trim();
  return (
    <DetailCard title="Customer Information">
      <View style={styles.row}>
        <Avatar size={40} text={[...(name || say('Guest'))][0].toUpperCase()} />
        <View style={styles.grow}>
          <Txt v="bodyBold">{verbatim(name) || 'Guest'}</Txt>
          <Txt v="small" selectable>
            {phone || '-'}
          </Txt>
        </View>
      </View>
      <InfoRow label="Email" value={email || '-'} />
      <InfoRow label="Address" value={verbatim(address) || '-'} />
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  total: { textAlign: 'right' },
  divider: { marginVertical: 2 },
});
