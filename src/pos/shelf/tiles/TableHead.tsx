/*
 * Draws the heading row of a product table, or nothing if the theme's tile styles have no table.
 * The widths come from those styles, and only the product column grows.
 */
import { StyleSheet, View } from 'react-native';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { Text } from '@/pos/ui/native';

/** The column headings above the product rows of a theme that lists products in a table. */
export function TableHead({ os, compactView, narrow }: { os: OrderStyleKit; compactView?: boolean; narrow?: boolean }) {
  const { table } = os.tile;
  if (!table) return null;
  // `narrow` drops the SKU column and picks the narrow widths for stock and price, while
  // `compactView` drops the space for the picture. The empty last cell keeps the width of
  // `addCell` free.
  const { thumb, headText, sku, stock, stockNarrow, price, priceNarrow } = table;
  return (
    <View style={table.head}>
      {!compactView && <View style={{ width: thumb.width, marginRight: thumb.marginRight }} />}
      {!narrow && <Text style={[headText, { width: sku.width }]}>SKU</Text>}
      <Text style={[headText, styles.grows]}>Product</Text>
      <Text style={[headText, styles.right, { width: (narrow ? stockNarrow : stock).width }]}>Stock</Text>
      <Text style={[headText, styles.right, { width: (narrow ? priceNarrow : price).width }]}>Price</Text>
      <View style={{ width: table.addCell }} />
    </View>
  );
}

const styles = StyleSheet.create({
  grows: { flex: 1 },
  right: { textAlign: 'right' },
});
