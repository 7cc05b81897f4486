import type { GestureResponderEvent } from 'react-native';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { effectiveStock, isBundle, isFlagSet } from '@/pos/goods/bundles';
import { getPriceDisplay } from '@/pos/goods/prices';
import { isSellable } from '@/pos/goods/saleRules';
import type { PosCatalogProduct, ViewMode } from '@/pos/goods/types';
import { say } from '@/pos/language/current';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { formatPrice, getMainImageUrl } from '../imageAndPrice';
import { useAddedFlash } from '../useAddedFlash';

export type ProductTileProps = {
  product: PosCatalogProduct;
  viewMode?: ViewMode;
  /** "desktop" or "tablet" (the default). Any other text means a phone. */
  layout?: string;
  cellWidth?: number;
  /** Only the classic card uses these two colours. */
  primaryColor?: string;
  secondaryColor?: string;
  shopCurrency?: string;
  /** Whether the product can be added without choosing options. */
  supportsQuickAdd?: boolean;
  sellerName?: string;
  onOpen?: (product: PosCatalogProduct) => void;
  /** Adds the product, or opens its options. Returns false if the tap was ignored. */
  onPrimaryAction?: (product: PosCatalogProduct, variant: null, timeStamp?: number) => boolean;
  theme?: PosTheme;
  os?: OrderStyleKit | null;
  /** The position in the list. Some themes colour tiles or rows by it. */
  rowIndex?: number;
};

/** The texts and the two press handlers that all kinds of tiles share. */
export function useTile(props: ProductTileProps) {
  const { product, viewMode, shopCurrency = '', supportsQuickAdd = true, sellerName = '', onOpen, onPrimaryAction } = props;
  const [added, flash] = useAddedFlash();
  const name = product.product_name ?? '';
  const stock = effectiveStock(product);
  const available = isSellable(product);
  const display = getPriceDisplay(product);
  const promoted = isFlagSet(product.is_promoted);
  const category = product.product_categories?.product_category_name || '-';
  const code = product.sku || product.barcode || '—';
  return {
    name,
    stock,
    available,
    compact: viewMode === 'compact',
    display,
    price: shopCurrency + formatPrice(display.price),
    listPrice: display.originalPrice === null ? null : shopCurrency + formatPrice(display.originalPrice),
    image: getMainImageUrl(product),
    promoted,
    mark: isBundle(product) ? 'BUNDLE' : promoted ? 'PROMO' : null,
    category,
    categoryId: product.product_category_id ?? product.product_categories?.id,
    seller: sellerName,
    categoryLine: sellerName ? `${category} · ${sellerName}` : category,
    code: isBundle(product) ? `${say('Bundle')} · ${code}` : code,
    open: () => onOpen?.(product),
    added,
    addIcon: added ? 'check' : supportsQuickAdd ? 'plus' : 'grid',
    addText: added ? 'Added' : 'Add',
    addButton: {
      accessibilityRole: 'button' as const,
      accessibilityLabel: formatTemplate(say(supportsQuickAdd ? 'Add {name}' : 'Choose options for {name}'), { name }),
      disabled: !available,
      hitSlop: 6,
      onPress: (event?: GestureResponderEvent) => {
        // In a browser the click would bubble to the tile and also open the product.
        event?.stopPropagation?.();
        event?.preventDefault?.();
        if (onPrimaryAction?.(product, null, event?.timeStamp) && supportsQuickAdd) flash();
      },
    },
  };
}

export type TileFacts = ReturnType<typeof useTile>;
export type ThemedTileProps = { facts: TileFacts; os: OrderStyleKit };
