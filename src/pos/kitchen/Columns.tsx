import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props<Item> = { items: readonly Item[]; count: number; children: (item: Item) => ReactNode };

/** Distributes the items over the columns row by row, so that the first items are at the top. */
export function Columns<Item extends { id?: number }>({ items, count, children }: Props<Item>) {
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, column) => (
        <View key={column} style={styles.column}>
          {items.map((item, index) => index % count === column && <Fragment key={item.id}>{children(item)}</Fragment>)}
        </View>
      ))}
    </View>
  );
}

/** Returns the number of columns: 1, plus 1 for each width in `steps` that the board reaches. */
export const columnsFor = (width: number, steps: number[]): number => 1 + steps.filter((step) => width >= step).length;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  column: { flex: 1, minWidth: 0, gap: 12 },
});
