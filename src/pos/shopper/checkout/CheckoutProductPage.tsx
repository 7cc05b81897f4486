import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shopperContext } from '@/pos/data/shopperSession';
import { useRows } from '@/pos/data/useRead';
import type { PosCatalogProduct } from '@/pos/goods/types';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ForShopper } from '../ShopperPage';
import { Stepper } from '../Stepper';
import { allProducts } from '../shopperCalls';
import { CheckoutScreen } from './CheckoutScreen';
import { LineFace } from './LineFace';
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
  const found = !!product && (!variantId || !!variant);
  const lines = found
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
    <ForShopper>
      <CheckoutScreen
        read={{ ...read, failed: !read.loading && !found }}
        lines={lines}
        goodsOf={productGoods}
        renderLine={(line) => (
          <View style={styles.row}>
            <View style={styles.face}>
              <LineFace line={line} />
            </View>
            <Stepper
              name={product.product_name ?? ''}
              count={qty}
              least={1}
              onStep={(by) => setQty((now) => Math.max(1, now + by))}
            />
          </View>
        )}
      />
    </ForShopper>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8 }, face: { flex: 1 } });
