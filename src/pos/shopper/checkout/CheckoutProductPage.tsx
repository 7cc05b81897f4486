import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shopperContext } from '@/pos/data/shopperSession';
import { useRows } from '@/pos/data/useRead';
import type { PosCatalogProduct } from '@/pos/goods/types';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ShopperOnly } from '../ShopperPage';
import { Stepper } from '../Stepper';
import { allProducts } from '../shopperCalls';
import { CheckoutScreen } from './CheckoutScreen';
import { LineSummary } from './LineSummary';
import { productGoods } from './webOrder';

/** The checkout for a single product, without the cart. */
export function CheckoutProductPage() {
  const {
    product_id: id = 0,
    product_varian_id,
    product_addons,
  } = useRoute<RouteProp<RootStackParams, 'CheckoutProductPage'>>().params ?? {};
  const read = useRows<PosCatalogProduct>(useCallback((done) => allProducts(done, shopperContext(), { id }), [id]));
  const [qty, setQty] = useState(1);

  const [product] = read.rows;
  const variantId = Number(product_varian_id) || 0;
  const variant = product?.product_variants?.find((one) => Number(one.id) === variantId);
  // If the chosen variant no longer exists, do not sell the product without a variant.
  const isAvailable = !!product && (!variantId || !!variant);
  const lines = isAvailable
    ? [
        {
          id: product.id,
          qty,
          products: product,
          product_varian_id: variantId,
          product_variants: variant,
          addon_data: product_addons,
        },
      ]
    : [];

  return (
    <ShopperOnly>
      <CheckoutScreen
        read={{ ...read, failed: !read.loading && !isAvailable }}
        lines={lines}
        goodsOf={productGoods}
        renderLine={(line) => (
          <View style={styles.row}>
            <View style={styles.face}>
              <LineSummary line={line} />
            </View>
            <Stepper
              name={product.product_name ?? ''}
              count={qty}
              min={1}
              onStep={(step) => setQty((now) => Math.max(1, now + step))}
            />
          </View>
        )}
      />
    </ShopperOnly>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8 }, face: { flex: 1 } });
