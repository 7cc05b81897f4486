import { useEffect, useState } from 'react';
import { usePassing } from '@/kit/hooks/usePassing';
import { late } from '@/kit/late';
import { reconcilePosCart } from '@/pos/cart/cartStore';
import { ProductDetailPagePos } from '@/pos/catalog/addSheet/ProductDetailPagePos';
import { DEFAULT_POS_PERFORMANCE_SETTINGS, loadPosPerformanceSettings, POS_CART_MODE_LOCAL_FIRST } from '@/pos/data/performance';
import type { PosCatalogProduct } from '@/pos/goods/types';

/** It brings the order styles along, which only a till that adds ahead of the server needs here. */
const AddedCartPos = late(async () => (await import('@/pos/catalog/addSheet/AddedToCart')).AddedCartPos);
const CONFIRMATION_MS = 600;

type Props = {
  /** Open while there is one. */
  product: PosCatalogProduct | null;
  cartSession: string;
  onClose: () => void;
};

/** The new-order page's window for one product. Every opening starts afresh. */
export function ProductModal({ product, onClose, cartSession }: Props) {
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
            if (optimistic) setConfirmed({});
            else reconcilePosCart();
          }}
        />
      )}
      {confirmed && <AddedCartPos />}
    </>
  );
}
