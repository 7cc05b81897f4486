/*
 * Shows the customers as rows, tiles or a table, in one recycling list whose columns depend on the
 * view and the window. The parent passes the customers that match, and a tap hands the chosen one
 * back through onOpen. The table adds a card, a fixed head and, in a narrow window, sideways
 * scrolling around the same list.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { useTabBarInset } from '@/kit/Screen';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { ListCell } from '@/pos/kit/ListCell';
import { useTablet } from '@/pos/kit/useTablet';
import {
  CELL_MARGIN,
  CustomerListRow,
  CustomerTableHead,
  CustomerTableRow,
  CustomerTile,
  TABLE_ROW_HEIGHT,
} from './CustomerRows';
import { type CustomerView, customerKey } from './customerRules';

type Props = { customers: PosCustomer[]; view: CustomerView; onOpen: (customer: PosCustomer) => void };

/** In a window that is narrower than this, the table scrolls sideways. */
export const COMPACT_BELOW = 768;
/** By default, a list keeps its scroll position when rows are added or removed. This list scrolls to the top instead. */
const NO_KEPT_POSITION = { disabled: true };

const RowLine = () => <Divider style={styles.rowLine} />;

export const CustomerList = memo(function CustomerList({ customers, view, onOpen }: Props) {
  const { space } = useUi();
  const { width } = useWindowDimensions();
  const tablet = useTablet();
  const bottomPadding = 32 + useTabBarInset();
  const compact = width < COMPACT_BELOW;
  // The width is tested before the tablet flag: thumbnails get 4 columns at 1000 or wider,
  // otherwise 3 on a tablet and 2 on a phone.
  const columns = { list: tablet ? 2 : 1, thumbnail: width >= 1000 ? 4 : tablet ? 3 : 2, table: 1 }[view];

  const list = useRef<FlashListRef<PosCustomer>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls when the number of matches changes
  useEffect(() => {
    // An offset of 0 needs no scroll, which also covers the first render. A search that goes from
    // 24 to 2 matches starts at the top again.
    if (list.current?.getAbsoluteLastScrollOffset()) list.current.scrollToOffset({ offset: 0, animated: false });
  }, [customers.length]);

  // The row components are memoized, so this helps only while the parent passes the same onOpen
  // function.
  const renderRow = useCallback(
    ({ item }: { item: PosCustomer }) => {
      if (view === 'table') return <CustomerTableRow customer={item} onOpen={onOpen} compact={compact} />;
      const Row = view === 'list' ? CustomerListRow : CustomerTile;
      return <Row customer={item} onOpen={onOpen} />;
    },
    [view, onOpen, compact],
  );
  // The key mounts a new list when the view or the column count changes, so no cell of another
  // layout is reused. The side padding is reduced by CELL_MARGIN, because the cells bring that
  // margin themselves.
  const rows = (
    <FlashList
      CellRendererComponent={ListCell}
      key={`${view}-${columns}`}
      ref={list}
      data={customers}
      renderItem={renderRow}
      keyExtractor={customerKey}
      numColumns={columns}
      drawDistance={120}
      maintainVisibleContentPosition={NO_KEPT_POSITION}
      keyboardShouldPersistTaps="handled"
      ItemSeparatorComponent={view === 'table' ? RowLine : undefined}
      contentContainerStyle={
        view === 'table' ? undefined : { paddingHorizontal: space.page - CELL_MARGIN, paddingBottom: bottomPadding }
      }
    />
  );
  if (view !== 'table') return rows;

  // If there are few customers, the card is only as high as its rows.
  const maxHeight = (customers.length + 1) * (TABLE_ROW_HEIGHT + 1);
  // Two customers allow (2 + 1) * 49 = 147: the head and two rows of 48, plus 1 each for the
  // lines. The head is outside the list but inside the sideways ScrollView, so it stays on top and
  // still moves with its columns.
  return (
    <Card padded={false} style={[styles.table, { marginHorizontal: space.page, marginBottom: bottomPadding, maxHeight }]}>
      <ScrollView
        horizontal
        scrollEnabled={compact}
        showsHorizontalScrollIndicator={compact}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.sheet, { width: compact ? 700 : '100%' }]}
      >
        <CustomerTableHead compact={compact} />
        {rows}
      </ScrollView>
    </Card>
  );
});

const styles = StyleSheet.create({
  table: { flex: 1, marginTop: CELL_MARGIN, overflow: 'hidden' },
  sheet: { flexDirection: 'column' },
  rowLine: { marginVertical: 0, borderTopWidth: 1 },
});
