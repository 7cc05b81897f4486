import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipRow } from '@/kit/Chip';
import { EmptyState } from '@/kit/EmptyState';
import { SearchField } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Grid } from '@/kit/Rows';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { pillColors } from '@/kit/tones';
import type { FnbTable } from '@/pos/bills/billModel';
import { tableStatus } from '@/pos/bills/floor';
import { Sheet } from '@/pos/kit/Sheet';
import { useTablet } from '@/pos/kit/useTablet';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { TableGridSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { filterTables, tableAreas, withoutInactiveTables } from './pickerFilters';

type Props = {
  isOpen: boolean;
  tables: readonly FnbTable[];
  failed?: boolean;
  selectedId?: unknown;
  onClose: () => void;
  onSelect: (table: FnbTable) => void;
};

/** How long an empty list shows a placeholder, because the tables may still be loading. */
const WAIT_MS = 5000;

export const TableListModal = memo(function TableListModal({ isOpen, tables, failed, selectedId, onClose, onSelect }: Props) {
  const [search, setSearch] = useState('');
  const [area, setArea] = useState('');
  const [timedOut, setTimedOut] = useState(false);
  const columns = useTablet() ? 4 : 3;
  const hasNoTables = tables.length === 0;
  useEffect(() => {
    if (!hasNoTables) return;
    const timer = setTimeout(() => setTimedOut(true), WAIT_MS);
    return () => clearTimeout(timer);
  }, [hasNoTables]);

  const activeTables = withoutInactiveTables(tables);
  const shownTables = filterTables(activeTables, search, area);
  const areas = [{ key: '', label: 'All' }, ...tableAreas(activeTables).map((name) => ({ key: name, label: verbatim(name) }))];
  return (
    <Sheet visible={isOpen} onClose={onClose} title="Select Table" maxWidth={620}>
      <SearchField value={search} onChangeText={setSearch} placeholder="Search table..." />
      <ChipRow items={areas} value={area} onChange={setArea} style={styles.areas} />
      <Grid
        data={shownTables}
        columns={columns}
        gap={8}
        keyExtractor={({ id }) => id}
        renderItem={(table) => <TableTile table={table} selected={table.id === selectedId} onPress={() => onSelect(table)} />}
      />
      {shownTables.length === 0 &&
        (hasNoTables && failed ? (
          <EmptyState icon="wifi-off" title="The tables could not be loaded." />
        ) : hasNoTables && !timedOut ? (
          <TableGridSkeleton count={8} />
        ) : (
          <EmptyState icon="grid" title="No tables found" />
        ))}
    </Sheet>
  );
});

function TableTile({ table, selected, onPress }: { table: FnbTable; selected: boolean; onPress: () => void }) {
  const ui = useUi();
  const { color } = ui;
  const t = useTranslate();
  const { label, tone } = tableStatus(table);
  const isFree = tone === 'success';
  return (
    <Tap
      accessibilityLabel={`${t('Table')} ${table.table_number}`}
      accessibilityState={{ selected }}
      // An occupied table can be chosen too, because its guests may order again.
      onPress={onPress}
      style={[
        styles.tile,
        { borderRadius: ui.radius.tile },
        raised(ui),
        selected && { backgroundColor: color.primarySoft, borderWidth: 2, borderColor: color.primary },
      ]}
    >
      <View style={styles.row}>
        <Txt v="title" numberOfLines={1} adjustsFontSizeToFit color={selected ? color.accent : undefined} style={styles.grow}>
          {verbatim(table.table_number)}
        </Txt>
        {selected && (
          <View style={[styles.check, { backgroundColor: color.primary }]}>
            <Icon name="check" size={12} color={color.onPrimary} />
          </View>
        )}
      </View>
      <Txt v="small" numberOfLines={1}>
        {!isFree && <Txt v="smallBold" color={pillColors(ui, tone).fg}>{`${t(label)} · `}</Txt>}
        {verbatim(table.area) || '-'}
      </Txt>
      <View style={styles.row}>
        <Icon name="users" size={12} color={color.muted} />
        <Txt v="tiny" style={styles.grow}>{`${t('Capacity')} ${table.capacity ?? '-'}`}</Txt>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  areas: { marginHorizontal: -16, marginVertical: 8 },
  tile: { paddingVertical: 10, paddingHorizontal: 7, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  grow: { flex: 1 },
  check: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
