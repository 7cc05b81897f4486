/*
 * Draws three sample products as tiles in the grid, compact and list views, then the order badges
 * and the toast for an added product. The active theme is turned into order styles once, and these
 * go to the tiles, the table head, the badges and the toast. Where a theme yields no order styles,
 * the head, badges and toast are left out.
 */
import { View } from 'react-native';
import { AddedCartToast } from './catalog/addSheet/AddedToCart';
import { ProductItemPos } from './catalog/tiles/ProductItemPos';
import type { PosCatalogProduct, ViewMode } from './goods/types';
import { useMeasuredWidth } from './kit/useMeasuredWidth';
import { orderStyles } from './shelf/order/orderStyles';
import { TONES } from './shelf/order/tones';
import { TableHead } from './shelf/tiles/TableHead';
import { OrderBadge } from './styles/order/OrderBadge';
import { useThemeLook } from './theme/active';

/**
 * Makes a product image without a file or a download: a small SVG in a data URL, with a pale
 * square and a darker circle of the same hue. `btoa` throws on characters beyond Latin-1, so keep
 * the SVG text plain.
 */
const picture = (hue: number) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path fill="hsl(${hue} 60% 80%)" d="M0 0h8v8H0z"/><circle cx="4" cy="4" r="2" fill="hsl(${hue} 50% 45%)"/></svg>`;
  return [{ url: `data:image/svg+xml;base64,${btoa(svg)}` }];
};
/**
 * Returns the nested category fields, to be spread into a product.
 */
const category = (id: number, name: string) => ({ product_categories: { id, product_category_name: name } });

/**
 * The products differ on purpose in what a tile must show: a plain one, one reduced from 125000 to
 * 100000 with a price rule and a promotion, and a bundle with no stock and no image.
 */
const PRODUCTS: PosCatalogProduct[] = [
  {
    id: 1,
    product_name: 'Kopi Susu Aren',
    sku: 'KSA-01',
    stock: 24,
    price: 22000,
    product_images: picture(30),
    ...category(1, 'Minuman'),
  },
  {
    id: 2,
    product_name: 'Nasi Bakar Cumi Sambal Matah',
    sku: 'NBC-07',
    stock: 4,
    price: 125000,
    effective_price: 100000,
    price_rule: { name: 'Ramadan' },
    is_promoted: 1,
    product_images: picture(120),
    ...category(2, 'Makanan'),
  },
  { id: 3, product_name: 'Paket Sarapan', stock: 0, price: 35000, is_bundle: 1, ...category(3, 'Hemat') },
];
const WRAP = { flexDirection: 'row', flexWrap: 'wrap', gap: 10 } as const;
/**
 * Reports success to the tile without adding anything to a cart.
 */
const accept = () => true;

/** Shows the product tiles, the order badges and the toast for an added product in the style of the theme. */
export function TileGallery() {
  const { theme, primary } = useThemeLook();
  const os = orderStyles(theme, primary, 'android');
  const { width, onLayout } = useMeasuredWidth();
  // Draws all products in one view. The second product has no quick add, so both variants of the
  // tile appear.
  const tiles = (viewMode: ViewMode, cellWidth: number) =>
    PRODUCTS.map((product, index) => (
      <View key={product.id} style={{ width: cellWidth }}>
        <ProductItemPos
          {...{ product, viewMode, cellWidth, theme, os }}
          layout="phone"
          primaryColor={primary}
          shopCurrency="Rp"
          supportsQuickAdd={index !== 1}
          rowIndex={index}
          onPrimaryAction={accept}
        />
      </View>
    ));
  // The list fills the measured width up to 600: a width of 360 gives 360, and 1000 gives 600.
  const listWidth = Math.min(width, 600);
  // If the theme shows the list as a table, the compact view is left out and the rows touch each
  // other below the head. Without a `narrowAt`, the limit is 0, so the head is not narrow.
  return (
    <View testID="tiles" onLayout={onLayout} style={WRAP}>
      {tiles('grid', 170)}
      {os?.tile.table ? null : tiles('compact', 130)}
      <View style={{ gap: os?.tile.table ? 0 : 10 }}>
        {os && <TableHead os={os} narrow={listWidth < (os.tile.table?.narrowAt ?? 0)} />}
        {tiles('list', listWidth)}
      </View>
      {os && (
        <View style={{ gap: 16, width: 340 }}>
          <View style={WRAP}>
            {TONES.map((tone) => (
              <OrderBadge key={tone} os={os} tone={tone} label={tone} />
            ))}
          </View>
          <View style={{ height: 130 }}>
            <AddedCartToast os={os} />
          </View>
        </View>
      )}
    </View>
  );
}
