/*
 * Draws the products as a table with a header and one ProductRow for each row that the theme asks
 * for, or four rows if it gives no number. The header and the rows use the same column styles,
 * which keeps the columns aligned. Rows beyond the samples start again with the first sample.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { Line } from '../boxes';
import { Label, Row } from '../elements';
import { nth } from '../palettes';
import { styles } from '../styles';
import { priceOf } from './parts';

/**
 * `name` is the width of the grey line that stands for the product name, not a text.
 */
const PRODUCTS = [
  { code: '8991002', name: '82%', stock: '12' },
  { code: '8992761', name: '64%', stock: '48' },
  { code: '8996001', name: '90%', stock: '3' },
  { code: '8993175', name: '56%', stock: '120' },
] as const;
/**
 * This is the index of a row, not of a sample. Row 6 repeats the sample of row 2, but its stock
 * keeps the normal text colour.
 */
const LOW_STOCK_ROW = 2;

export function PosTable(props: PosMockProps) {
  const { m, ctx } = props;
  const { sku, name, stockColumn, price } = ctx.labels;
  // The order must match the titles below, which pick their style by index. The column of the add
  // buttons has no title, so an empty view keeps its place in the header.
  const columns = [ownStyles.colSku, styles.flex, ownStyles.colStock, ownStyles.colPrice];
  return (
    <View
      style={[styles.clip, { backgroundColor: m.surface, borderWidth: 1, borderColor: m.border, borderRadius: m.radius.card }]}
    >
      <Row gap={2} style={[ownStyles.tableRow, ownStyles.head, { borderColor: m.border }]}>
        {[sku, name, stockColumn, price].map((title, i) => (
          <Label key={i} font={m.headingFont} size={4.6} color={m.textMuted} style={[columns[i], { letterSpacing: 0.3 }]}>
            {title.toUpperCase()}
          </Label>
        ))}
        <View style={ownStyles.colAdd} />
      </Row>
      {Array.from({ length: m.rows ?? 4 }, (_, index) => (
        <ProductRow key={index} {...props} index={index} />
      ))}
    </View>
  );
}

function ProductRow({ m, main, ctx, index }: PosMockProps & { index: number }) {
  const { code, name, stock } = nth(PRODUCTS, index);
  const size = 5 * m.fontScale;
  // Only the first row has a solid button with a sign that suits the main colour. The others have
  // a pale tint, so their sign takes an accent that is readable on the surface.
  const [fill, signColor] =
    index === 0 ? [main, inkOnPrimary(main)] : [withAlpha(main, 0.12), readableAccent(main, m.surface, 3)];
  return (
    <Row gap={2} style={[ownStyles.tableRow, { backgroundColor: index % 2 ? '#F9FAFB' : m.surface }]}>
      <Label font={m.bodyFont} size={size} color={m.textMuted} style={[ownStyles.colSku, styles.tabular]}>
        {code}
      </Label>
      <View style={styles.flex}>
        <Line color="#9CA3AF" width={name} height={2} />
      </View>
      <Label
        font={m.bodyFont}
        size={size}
        color={index === LOW_STOCK_ROW ? '#DC2626' : m.text}
        style={[ownStyles.colStock, styles.tabular]}
      >
        {stock}
      </Label>
      <Label font={m.headingFont} size={size} color={m.text} style={[ownStyles.colPrice, styles.tabular]}>
        {priceOf(ctx)}
      </Label>
      <View style={ownStyles.colAdd}>
        <View style={[styles.ctaButton, ownStyles.tableAdd, { borderRadius: m.radius.button, backgroundColor: fill }]}>
          <Label font={m.headingFont} size={6} color={signColor} style={ownStyles.tableAddText}>
            +
          </Label>
        </View>
      </View>
    </Row>
  );
}

/**
 * The name column has no width here because it takes the space that the others leave.
 */
const ownStyles = StyleSheet.create({
  tableRow: { height: 12, paddingHorizontal: 3 },
  head: { backgroundColor: '#F3F4F6', borderBottomWidth: 1 },
  colSku: { width: '22%' },
  colStock: { width: '16%', textAlign: 'right' },
  colPrice: { width: '20%', textAlign: 'right' },
  colAdd: { width: 10, alignItems: 'flex-end' },
  tableAdd: { width: 8, height: 8 },
  tableAddText: { lineHeight: 8 },
});
