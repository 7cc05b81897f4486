import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

export type CrudColumn<Row> = { key: string; label: string; width?: number; render: (row: Row) => ReactNode };

type Props<Row> = {
  columns: readonly CrudColumn<Row>[];
  rows: readonly Row[];
  keyExtractor: (row: Row) => string;
};

export function CrudDataTable<Row>({ columns, rows, keyExtractor }: Props<Row>) {
  const { color, radius, lift, border } = useUi();
  const line = { borderBottomWidth: 1, borderBottomColor: color.divider };
  const cells = (renderCell: (column: CrudColumn<Row>) => ReactNode) =>
    columns.map((column) => (
      <View key={column.key} style={[styles.cell, { width: column.width || 160 }]}>
        {renderCell(column)}
      </View>
    ));
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      <View style={[{ backgroundColor: color.surface, borderRadius: radius.card }, lift, border]}>
        <View style={[styles.clip, { borderRadius: radius.card }]}>
          <View style={[styles.row, { backgroundColor: color.subtle }, line]}>
            {cells(({ label }) => (
              <Txt v="label" numberOfLines={2}>
                {label}
              </Txt>
            ))}
          </View>
          {rows.map((row, i) => (
            <View key={keyExtractor(row)} style={[styles.row, i < rows.length - 1 && line]}>
              {cells(({ render }) => render(row))}
            </View>
          ))}
        </View>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  row: { flexDirection: 'row' },
  cell: { justifyContent: 'center', paddingHorizontal: 15, paddingVertical: 12 },
});
