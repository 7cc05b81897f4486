/*
 * Draws a customer in the three layouts of the list: a row, a tile and a table line, with the
 * avatar and points pill that the detail sheet uses too. The layouts take the same customer and
 * onOpen, and are memoized, so that a list render skips the unchanged ones. The table head and the
 * table lines read one column definition, which keeps them aligned. CELL_MARGIN and
 * TABLE_ROW_HEIGHT are exported because the list calculates its padding and height from them.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar, StatusPill } from '@/kit/Badges';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { contactText } from '@/pos/data/contactText';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { useTablet } from '@/pos/kit/useTablet';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { orDash, pointsOf } from './customerRules';

type CustomerRowProps = { customer: PosCustomer; onOpen: (customer: PosCustomer) => void };

export function CustomerAvatar({ customer, size }: { customer: PosCustomer; size: number }) {
  const { color } = useUi();
  // Without initials, for example if the name is empty, the circle shows a question mark.
  return <Avatar text={initialsOf(customer.fullname) || '?'} size={size} color={color.primarySoft} textColor={color.accent} />;
}

export function PointsPill({ points }: { points: number }) {
  const t = useTranslate();
  // The neutral tone is for 0 points. It is seen on tiles, because the list row and the detail
  // sheet leave the pill out at 0.
  return <StatusPill tone={points > 0 ? 'primary' : 'neutral'} label={`${points.toLocaleString()} ${t('pts')}`} />;
}

export const CustomerListRow = memo(function CustomerListRow({ customer, onOpen }: CustomerRowProps) {
  const points = pointsOf(customer);
  // The useTablet call inside the JSX runs in each render, without a condition, as a hook must.
  return (
    <ListRow
      leading={<CustomerAvatar customer={customer} size={44} />}
      title={verbatim(orDash(customer.fullname))}
      subtitle={contactText(customer, useTablet())}
      right={points > 0 && <PointsPill points={points} />}
      onPress={() => onOpen(customer)}
      style={styles.cell}
    />
  );
});

export const CustomerTile = memo(function CustomerTile({ customer, onOpen }: CustomerRowProps) {
  const name = verbatim(orDash(customer.fullname));
  // The pill is shown even at 0 points, unlike in the list row, so a tile has the same parts for
  // each customer.
  return (
    <Card onPress={() => onOpen(customer)} accessibilityLabel={name} style={[styles.cell, styles.tile]}>
      <CustomerAvatar customer={customer} size={52} />
      <Txt v="bodyBold" numberOfLines={1} style={styles.apart}>
        {name}
      </Txt>
      <Txt v="small" numberOfLines={1}>
        {orDash(customer.email)}
      </Txt>
      <Txt v="small" numberOfLines={1}>
        {orDash(customer.phone)}
      </Txt>
      <View style={styles.apart}>
        <PointsPill points={pointsOf(customer)} />
      </View>
    </Card>
  );
});

/** A table that scrolls sideways uses `width`. A table that fills the window uses `share`. */
const COLUMNS = [
  { label: 'Name', width: 170, share: 1.3, text: (customer: PosCustomer) => verbatim(orDash(customer.fullname)) },
  { label: 'Email', width: 240, share: 1.8, text: (customer: PosCustomer) => orDash(customer.email) },
  { label: 'Phone', width: 160, share: 1.2, isNumeric: true, text: (customer: PosCustomer) => orDash(customer.phone) },
  {
    label: 'Points',
    width: 90,
    share: 0.7,
    isNumeric: true,
    text: (customer: PosCustomer) => pointsOf(customer).toLocaleString(),
  },
];
/**
 * The shares add up to 5, so Email with 1.8 gets roughly 36% of the free width. The fixed widths
 * add up to 660, and the chevron's 44 makes 704. The compact table is 700 wide, so the chevron
 * cell has flexShrink to give up the missing 4. Recalculate this when a column changes.
 */
const columnSize = ({ width, share }: (typeof COLUMNS)[number], compact: boolean) => (compact ? { width } : { flex: share });

export function CustomerTableHead({ compact }: { compact: boolean }) {
  const { color } = useUi();
  // The empty chevron cell takes the same space as the icon cell in the rows. Without it, the
  // labels would drift away from their columns when the shares are used.
  return (
    <View style={[styles.line, { borderBottomWidth: 1.5, borderBottomColor: color.divider }]}>
      {COLUMNS.map((column) => (
        <Txt key={column.label} v="label" style={[styles.column, columnSize(column, compact)]}>
          {column.label}
        </Txt>
      ))}
      <View style={styles.chevron} />
    </View>
  );
}

export const CustomerTableRow = memo(function CustomerTableRow(props: CustomerRowProps & { compact: boolean }) {
  const { customer, onOpen, compact } = props;
  const { color, tabular } = useUi();
  // One line per cell, because the row height is fixed and a second line would not fit.
  return (
    <Tap onPress={() => onOpen(customer)} accessibilityLabel={verbatim(orDash(customer.fullname))} style={styles.line}>
      {COLUMNS.map((column, index) => (
        <Txt
          key={column.label}
          v={index === 0 ? 'bodyBold' : undefined}
          numberOfLines={1}
          style={[styles.column, columnSize(column, compact), column.isNumeric && tabular]}
        >
          {column.text(customer)}
        </Txt>
      ))}
      <View style={styles.chevron}>
        <Icon name="chevron-right" size={18} color={color.faint} />
      </View>
    </Tap>
  );
});

/** Half of the gap between two rows or cards. */
export const CELL_MARGIN = 4;
/**
 * The list multiplies this by the number of rows to limit the height of its card, so the line
 * style must use the same value.
 */
export const TABLE_ROW_HEIGHT = 48;

const styles = StyleSheet.create({
  cell: { flexGrow: 1, margin: CELL_MARGIN },
  tile: { alignItems: 'center', gap: 2, paddingHorizontal: 10 },
  apart: { marginTop: 8 },
  line: { flexDirection: 'row', alignItems: 'center', height: TABLE_ROW_HEIGHT },
  column: { paddingLeft: 16 },
  chevron: { width: 44, flexShrink: 1, alignItems: 'center' },
});
