import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';

/** A row of a `RowsCard`. Set `marked` if its section is open beside the list. */
export function SettingRow({ marked, ...row }: ComponentProps<typeof ListRow> & { marked?: boolean }) {
  const { color, radius } = useUi();
  return (
    <ListRow
      {...row}
      titleLines={2}
      boxed={false}
      style={[styles.row, marked && { backgroundColor: color.primarySoft, borderRadius: radius.tile }]}
    />
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: 10 } });
