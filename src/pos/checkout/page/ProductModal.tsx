import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/kit/Button';
import { usePassing } from '@/kit/hooks/usePassing';
import { useUi } from '@/kit/KitProvider';
import { late } from '@/kit/late';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { hasTwoColumns, ProductDetailPagePos, type ProductDetailSummary } from '@/pos/catalog/addSheet/AddToCartSheet';
import { finishPosPerformanceTrace, startPosPerformanceTrace } from '@/pos/catalog/performanceTraces';
import {
  DEFAULT_POS_PERFORMANCE_SETTINGS,
  loadPosPerformanceSettings,
  POS_CART_MODE_LOCAL_FIRST,
  type PosPerformanceSettings,
} from '@/pos/data/performance';
import { useGlobalStore } from '@/pos/data/stores';
import { getProductUnitPrice } from '@/pos/goods/prices';
import { getPosAddToCartLabel } from '@/pos/goods/shopTypeRules';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { Sheet } from '@/pos/kit/Sheet';

/** It brings the order styles along, which only a till that adds ahead of the server needs here. */
const AddedCartPos = late(async () => (await import('@/pos/catalog/addSheet/AddedToCart')).AddedCartPos);
const CONFIRMATION_MS = 600;

type Props = {
  /** Open while there is one. */
  product: PosCatalogProduct | null;
  cartSession: string;
  onClose: () => void;
  /** The server has taken a unit. */
  onAdded: () => void;
};

/** The new-order page's window for one product. Every opening starts afresh. */
export function ProductModal({ product, onClose, onAdded, cartSession }: Props) {
  // The last opening stays while its sheet slides away.
  const [opening, setOpening] = useState<{ product: PosCatalogProduct; traceId: string }>();
  const [seen, setSeen] = useState<PosCatalogProduct | null>(null);
  if (product !== seen) {
    setSeen(product);
    if (product) setOpening({ product, traceId: `product-${product.id}-${Date.now()}` });
  }

  // The settings tab lies under this page: they cannot change while it is open.
  const [settings, setSettings] = useState(DEFAULT_POS_PERFORMANCE_SETTINGS);
  useEffect(() => void loadPosPerformanceSettings().then(setSettings), []);
  useEffect(() => {
    if (opening && settings.cartMode === POS_CART_MODE_LOCAL_FIRST) AddedCartPos.preload();
  }, [opening, settings]);

  const [confirmed, setConfirmed] = usePassing<object>(CONFIRMATION_MS);

  return (
    <>
      {opening && (
        <Opening
          key={opening.traceId}
          {...opening}
          visible={!!product}
          cartSession={cartSession}
          settings={settings}
          onClose={onClose}
          onAdded={({ optimistic }) => {
            onClose();
            if (optimistic) setConfirmed({});
            else onAdded();
          }}
        />
      )}
      {confirmed && <AddedCartPos />}
    </>
  );
}

type OpeningProps = Pick<Props, 'cartSession' | 'onClose'> & {
  product: PosCatalogProduct;
  traceId: string;
  visible: boolean;
  settings: PosPerformanceSettings;
  onAdded: (how: { optimistic: boolean }) => void;
};

function Opening({ product, traceId, visible, cartSession, settings, onClose, onAdded }: OpeningProps) {
  const { color, tabular } = useUi();
  const { width, height } = useWindowDimensions();
  const { shop_type, shop_currency } = useGlobalStore(({ state }) => state);
  const [summary, setSummary] = useState<ProductDetailSummary>({
    price: getProductUnitPrice(product),
    product_name: product.product_name ?? '',
    addon_blocker: null,
  });
  const buttonAddCart = useRef<(() => void) | null>(null);
  const scroller = useRef<ScrollView>(null);
  const twoColumns = hasTwoColumns(product, width);
  // Its parts come one after the other: the dialog has its height from the start, so that the button stays where it is.
  const bodyHeight = height * 0.86 - 156;

  useLayoutEffect(() => {
    if (!visible) return;
    startPosPerformanceTrace(traceId, { product_id: product.id });
    return () => void finishPosPerformanceTrace(traceId, 'closed');
  }, [visible, traceId, product.id]);

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={summary.product_name || '-'}
      headerRight={
        <Txt v="heading" color={color.accent} style={[tabular, styles.price]}>
          {money(shop_currency, summary.price)}
        </Txt>
      }
      maxWidth={twoColumns ? 920 : 560}
      scroll={!twoColumns}
      scrollRef={scroller}
      footer={
        <View style={styles.footer}>
          {!!summary.addon_blocker && (
            <Txt v="smallBold" color={color.danger} style={CENTER_TEXT}>
              {summary.addon_blocker}
            </Txt>
          )}
          <Button label={getPosAddToCartLabel(shop_type)} size="lg" block onPress={() => visible && buttonAddCart.current?.()} />
        </View>
      }
    >
      <View style={twoColumns ? { height, flexShrink: 1 } : { minHeight: bodyHeight }}>
        <ProductDetailPagePos
          selectedProduct={product}
          cart_session={cartSession}
          posCartMode={settings.cartMode}
          showProductDetailImage={settings.showProductDetailImage}
          modalPerfTraceId={traceId}
          setStateProductDetail={setSummary}
          buttonAddCart={buttonAddCart}
          scroller={scroller}
          onAdded={onAdded}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ price: { marginLeft: 8, marginRight: 4 }, footer: { gap: 6 } });
