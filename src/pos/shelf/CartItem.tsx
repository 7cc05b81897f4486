/*
 * Draws a card for one order line: the picture and name, the details that have a value, the
 * quantity times the unit amount, and the notes. The details are first collected as pairs of label
 * and value, and the drawing step skips the empty ones. Labels are translated with `say` only
 * while drawing.
 */
import { StyleSheet, View } from 'react-native';
import { money } from '@/lib/numbers/money';
import { addonNamesOf } from '@/lib/sale/addonNames';
import type { PosShopLook } from '@/pos/data/globalState';
import { TextHelper } from '@/pos/data/helpers';
import { bookingText, linePicture, unitAmount } from '@/pos/data/lineTexts';
import type { PosOrderLine } from '@/pos/data/orderRecord';
import { say } from '@/pos/language/current';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { Surface } from '@/pos/styles/ops/components';
import { themedSheet } from '@/pos/theme/active';
import { BW, C, F } from '@/pos/theme/mapping';
import { Text } from '@/pos/ui/native';

type Props = { cart: PosOrderLine; state: Pick<PosShopLook, 'shop_type' | 'shop_currency'> };

/**
 * Null and undefined become an empty text, so `trimText` is given a string in each case.
 */
const shorten = (text?: string | null) => TextHelper.trimText(text ?? '', 20);

/** A short summary of an order line. */
export function CartItem({ cart, state }: Props) {
  // A value may also be null, 0 or false, for example when the line has no variant or the shop is
  // not of the type BOOKING. The `!!value` below turns these into false, so React draws nothing
  // instead of a stray 0. Labels also serve as React keys and must stay unique.
  const details = [
    ['Seller', shorten(cart.seller_name_snapshot)],
    ['Varian', cart.product_varian_id && shorten(cart.product_variants?.product_variant_name)],
    ['Addon', addonNamesOf(cart.addon_data).join(', ')],
    ['Booking', state.shop_type === 'BOOKING' && bookingText(cart, { slots: true, t: say })],
  ] as const;
  return (
    <Surface level="plain" p={3} rounded="xl" bg={C('white', 'bg')} borderWidth={BW(1)} borderColor={C('#E8E8E8', 'bd')}>
      <View style={styles.row}>
        <OrderThumb uri={linePicture(cart)} size={64} style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.name}>{shorten(cart.products?.product_name)}</Text>
          {details.map(
            ([label, value]) =>
              !!value && (
                <Text key={label} style={styles.label}>
                  {`${say(label)}: `}
                  <Text style={styles.value}>{value}</Text>
                </Text>
              ),
          )}
          <Text style={styles.amount}>{`${money('', cart.qty)} x ${money(state.shop_currency, unitAmount(cart))}`}</Text>
        </View>
      </View>
      <Text style={styles.amount}>{`${say('Notes')}: ${cart.notes ?? ''}`}</Text>
    </Surface>
  );
}

/**
 * `value` sets only the font family, because its text is nested in a `label` text and takes the
 * size and colour from there.
 */
const styles = themedSheet(() =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12, marginBottom: 8 },
    picture: { borderWidth: BW(1), borderColor: C('#E8E8E8', 'bd') },
    texts: { flex: 1, gap: 2 },
    name: { fontFamily: 'Lato-Bold', fontSize: F(12), color: C('black', 'fg') },
    label: { fontFamily: 'Lato-Regular', fontSize: F(10), color: C('#6B7280', 'fg') },
    value: { fontFamily: 'Lato-Light' },
    amount: { fontFamily: 'Lato-Regular', fontSize: F(11), color: C('black', 'fg') },
  }),
);
