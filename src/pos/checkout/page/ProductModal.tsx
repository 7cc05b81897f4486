import { useEffect, useState } from 'react';
import { useTemporaryState } from '@/kit/hooks/useTemporaryState';
import { late } from '@/kit/late';
import { reconcilePosCart } from '@/pos/cart/cartStore';
import { ProductDetailPagePos } from '@/pos/catalog/addSheet/ProductDetailPagePos';
import { DEFAULT_POS_PERFORMANCE_SETTINGS, loadPosPerformanceSettings, POS_CART_MODE_LOCAL_FIRST } from '@/pos/data/performance';
import type { PosCatalogProduct } from '@/pos/goods/types';

/** Loaded late, because this confirmation never appears in the default cart mode. */
const AddedCartPos = late(async () => (await import('@/pos/catalog/addSheet/AddedToCart')).AddedCartPos);
const CONFIRMATION_MS = 600;

type Props = {
  /** The product to show. Null while the window is closed. */
  product: PosCatalogProduct | null;
  cartSession: string;
  onClose: () => void;
};

/** The window for one product on the new-order page. Each opening starts with the default choices. */
export function ProductModal({ product, onClose, cartSession }: Props) {
  // The last product stays visible while the window closes.
  const [opening, setOpening] = useState<{ product: PosCatalogProduct; traceId: string }>();
  const [previousProduct, setPreviousProduct] = useState<PosCatalogProduct | null>(null);
  if (product !== previousProduct) {
    setPreviousProduct(product);
    if (product) setOpening({ product, traceId: `product-${product.id}-${Date.now()}` });
  }

  // Read the settings only once, because they cannot change while this page covers the settings tab.
  const [settings, setSettings] = useState(DEFAULT_POS_PERFORMANCE_SETTINGS);
  useEffect(() => void loadPosPerformanceSettings().then(setSettings), []);
  useEffect(() => {
    if (opening && settings.cartMode === POS_CART_MODE_LOCAL_FIRST) AddedCartPos.preload();
  }, [opening, settings]);

  const [confirmation, setConfirmation] = useTemporaryState<object>(CONFIRMATION_MS);

  return (
    <>
      {opening && (
        <ProductDetailPagePos
          key={opening.traceId}
          selectedProduct={opening.product}
          modalPerfTraceId={opening.traceId}
          cart_session={cartSession}
          posCartMode={settings.cartMode}
          showProductDetailImage={settings.showProductDetailImage}
          visible={!!product}
          onClose={onClose}
          onAdded={({ optimistic }) => {
            onClose();
            if (optimistic) setConfirmation({});
            else reconcilePosCart();
          }}
        />
      )}
      {confirmation && <AddedCartPos />}
    </>
  );
}
