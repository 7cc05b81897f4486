/*
 * Draws one product of a shopper's list as a tappable card, and the crossed-out price that goes
 * with a discount. The card takes its width from the window, shows the last image marked as main,
 * and opens the product page with the product's id. When there is a discount price, that price
 * takes the accent colour and the normal price moves into the smaller row below it.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { useMoney } from '@/pos/data/shopFacts';
import { sayPercent, verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { PAGE_WIDTH } from '../ShopperPage';
import { lastMainImage } from './productChoice';
import type { WebProduct } from './publicCatalog';

/** Returns the width of a card. Two cards with a gap of 4 points fill a row, which has margins of 5 %. */
const cardSide = (window: number): number => Math.floor((Math.min(window, PAGE_WIDTH) * 0.9 - 4) / 2);

export const ProductItem = memo(function ProductItem({ product }: { product: WebProduct }) {
  const ui = useUi();
  const money = useMoney();
  const push = usePushPage();
  // The image height equals the card width, so the picture area is square. A window of 400 points,
  // if PAGE_WIDTH is not smaller, gives floor((360 - 4) / 2) = 178.
  const side = cardSide(useWindowDimensions().width);
  // Null, 0 and text such as "0.00" become 0, and a missing price becomes NaN, so all of them
  // count as no discount.
  const discounted = !!Number(product.discount_price);
  return (
    <Tap
      accessibilityLabel={verbatim(product.product_name ?? '')}
      onPress={() => push('ProductDetailPage', { product_id: product.id })}
      style={[styles.card, { width: side, borderRadius: ui.radius.tile }, raised(ui)]}
    >
      <OrderThumb uri={lastMainImage(product.product_images)?.url ?? undefined} width="100%" height={side} radius={0} />
      <View style={styles.texts}>
        <Txt v="bodyBold" style={styles.centred}>
          {verbatim(product.product_name)}
        </Txt>
        <Txt v="small" style={styles.centred}>
          {verbatim(product.product_categories?.product_category_name) ?? ' '}
        </Txt>
        {discounted ? (
          <Txt v="bodyBold" color={ui.color.accent}>
            {money(product.discount_price)}
          </Txt>
        ) : (
          <Txt>{money(product.price)}</Txt>
        )}
        {discounted && <FormerPrice product={product} />}
      </View>
    </Tap>
  );
});

/**
 * Shows the normal price without checking that a discount exists, so the caller decides that. The
 * double negation matters: a bare 0 from the condition would be rendered as text outside a text
 * element, which React Native rejects.
 */
export function FormerPrice({ product }: { product: WebProduct }) {
  const { color } = useUi();
  const money = useMoney();
  return (
    <View style={styles.former}>
      <Txt v="tiny" style={styles.struck}>
        {money(product.price)}
      </Txt>
      {!!Number(product.discount_percent) && (
        <Txt v="tiny" color={color.danger}>
          {sayPercent(product.discount_percent)}
        </Txt>
      )}
    </View>
  );
}

/**
 * The thumbnail has square corners of its own, so `overflow: 'hidden'` is what cuts it to the
 * rounded corners of the card.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', marginBottom: 5 },
  texts: { alignItems: 'center', gap: 2, padding: 10 },
  centred: { textAlign: 'center' },
  former: { flexDirection: 'row', gap: 6 },
  struck: { textDecorationLine: 'line-through' },
});
