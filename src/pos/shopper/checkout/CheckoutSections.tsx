import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Divider, KeyValue, SectionTitle } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { CouponTicket } from '@/pos/checkout/coupons/CouponTicket';
import { Section } from '@/pos/checkout/Section';
import { useMoney } from '@/pos/data/shopFacts';
import { OptionRow } from '@/pos/kit/OptionRow';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { useTablet } from '@/pos/kit/useTablet';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { ListRows } from '../ShopperPage';
import type { ShopperCheckout } from './useShopperCheckout';
import { feeOf } from './webOrder';

type Props = { checkout: ShopperCheckout };

export const ShippingSection = ({ checkout: { deliveries } }: Props) => (
  <View>
    <SectionTitle title="Shipping" style={styles.title} />
    <ListRows list={deliveries} empty={null}>
      {({ id, mst_deliveries }) => (
        <OptionRow
          key={id}
          label={verbatim(mst_deliveries?.delivery_name ?? '')}
          checked={id === deliveries.chosen?.id}
          onPress={() => deliveries.pick(id)}
        />
      )}
    </ListRows>
  </View>
);

export function CouponSection({ checkout: { choices, totals } }: Props) {
  const { color } = useUi();
  const push = usePushPage();
  const choose = () => push('CouponsPage', { isFromCheckout: true, totalCart: totals.subtotal });
  return (
    <View>
      <SectionTitle title="Coupon" style={styles.title} />
      {choices.coupon ? (
        <CouponTicket
          coupon={choices.coupon.coupons ?? {}}
          onPress={choose}
          stub={<Icon name="chevron-right" size={20} color={color.muted} />}
        />
      ) : (
        <ListRow icon="tag" title="Choose Coupon" onPress={choose} />
      )}
    </View>
  );
}

export function PaymentsSection({ checkout: { payments, choices, balance, setUsePoints } }: Props) {
  const t = useTranslate();
  const money = useMoney();
  const wide = useTablet();
  return (
    <View>
      <SectionTitle title="Payments" style={styles.title} />
      <View style={wide && payments.rows.length > 0 && styles.wrap}>
        <ListRows list={payments} empty={null}>
          {(method) => (
            <View key={method.id} style={wide && styles.half}>
              <OptionRow
                label={method.mst_payments?.payment_name ?? ''}
                checked={method === payments.chosen}
                onPress={() => payments.pick(method.id)}
              >
                <View style={styles.fee}>
                  <Txt v="small">{feeOf(method) ? `+${money(method.fee)}` : 'free'}</Txt>
                  <OutsidePicture uri={method.mst_payments?.url} width={56} height={20} />
                </View>
              </OptionRow>
            </View>
          )}
        </ListRows>
      </View>
      {balance !== 0 && (
        <OptionRow
          role="checkbox"
          label={formatTemplate(t('Use Points? ({points} points)'), { points: balance })}
          checked={choices.usePoints}
          onPress={() => setUsePoints(!choices.usePoints)}
        />
      )}
    </View>
  );
}

export function SummarySection({ checkout: { choices, totals } }: Props) {
  const money = useMoney();
  return (
    <Section title="Summary">
      <View>
        <KeyValue label="Total price" value={money(totals.subtotal)} />
        <KeyValue label="Payment fee" value={money(feeOf(choices.payment))} />
        <KeyValue label="Shipping fee" value={money(feeOf(choices.delivery))} />
        <KeyValue label="Coupon" value={`-${money(totals.discount)}`} />
        {choices.usePoints && <KeyValue label="Used Points" value={`-${money(totals.points)}`} />}
        <Divider dashed />
        <KeyValue strong label="Grand Total" value={money(totals.due)} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 0 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  half: { width: '49.4%' },
  fee: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
