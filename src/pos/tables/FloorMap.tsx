/*
 * Draws a read-only floor map with a header, a scrollable canvas of tables and a card with details
 * of the selected table. Each table first gets its layout metadata, and the canvas size is derived
 * from those layouts. Tapping a table stores its id here, which changes both the highlight and the
 * details. The zoom belongs to the parent: the header asks for a new value through `onZoom`, and
 * it comes back as a prop.
 */
import { memo, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { Divider, Grid, KeyValue } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { laidOver, legibleOn } from '@/lib/look/colour';
import type { UiTokens } from '@/lib/look/uiTokens';
import { areaColor, placedMetadata, type TableMetadata, tableSize, totalChairs } from '@/lib/shop/tableLayout';
import type { FnbTable } from '@/pos/bills/billModel';
import { areasOf, mapSize, nextZoom, seatsOf } from '@/pos/bills/floor';
import { useBillTexts } from '@/pos/bills/useBillTexts';
import { verbatim } from '@/pos/language/current';
import { textInLanguage } from '@/pos/language/textInLanguage';

/**
 * The metadata is attached once in `FloorMap`, so the map and the details work from the same
 * layout.
 */
type MapTable = FnbTable & { metadata: TableMetadata };

/**
 * Turns an area into the colours used by both its chip in the header and its tables, which lets
 * the chips serve as a legend. A tint's foreground serves as border and text colour. The text
 * colour is worked out against the final fill, after the background has been laid over the page
 * colour.
 */
function areaColors({ tints, color, dark }: UiTokens, area?: string | null) {
  const palette = tints.map(({ bg, fg }) => ({ background: bg, border: fg, text: fg }));
  const { background, border, text } = areaColor(area, palette, {
    background: color.subtle,
    border: color.line,
    text: color.text,
  });
  const fill = laidOver(color.page, background);
  return { fill, border, text: legibleOn([fill], text, dark) };
}

type Props = { tables: FnbTable[]; wide: boolean; zoom: number; onZoom: (zoom: number) => void };

/** The tables as they were arranged in the dashboard. */
export function FloorMap({ tables, wide, zoom, onZoom }: Props) {
  const { color, radius } = useUi();
  const maxHeight = useWindowDimensions().width < 900 ? 520 : 820;
  // Memoised so that the table objects stay the same until `tables` changes. A new zoom or
  // selection then does not hand new objects to the memoised tables.
  const placed = useMemo(() => {
    // A table that was never moved has a default place, which depends on the order in which the tables were created.
    const byCreation = [...tables].sort((a, b) => Number(a.id) - Number(b.id));
    // The sorted copy holds the same objects, so `indexOf` finds each one by identity while the
    // incoming order is kept. With ids 12, 3 and 7, the table with id 12 gets index 2. Ids are
    // compared as numbers because as text "12" would come before "3".
    return tables.map((table) => ({ ...table, metadata: placedMetadata(table.note, byCreation.indexOf(table)) }));
  }, [tables]);
  // This size is unscaled. Zoom is applied later, so zooming does not recompute it.
  const canvas = useMemo(() => mapSize(placed.map(({ metadata }) => metadata)), [placed]);
  // Storing the id rather than the table keeps the choice when `tables` is replaced by new
  // objects.
  const [chosenId, setChosenId] = useState<FnbTable['id']>();
  // This return must come after the hooks, which have to run in the same order on each render. It
  // also guarantees that `placed[0]` exists below.
  if (placed.length === 0) return <EmptyState icon="map" title="No tables available for the map layout" />;

  // Before the first tap, or when the chosen table is gone, the first table is selected. The
  // result is an element of `placed`, so the comparison by identity in the list works.
  const selected = placed.find(({ id }) => id === chosenId) ?? placed[0];
  // A scale transform does not change the layout size, so a wrapper of the scaled size gives the
  // scroll views the right extent. A canvas of 800 × 600 at zoom 0.5 takes up 400 × 300. The
  // vertical scroll view adds 32 points for the padding of 16 on both sides, giving a height of
  // 332, and stops growing at `maxHeight`.
  const scaledSize = { width: canvas.width * zoom, height: canvas.height * zoom };
  const canvasStyle = { backgroundColor: color.page, borderColor: color.track, borderRadius: radius.card };
  return (
    <View style={styles.stack}>
      <MapHeader tables={tables} zoom={zoom} onZoom={onZoom} />
      <View style={wide ? styles.beside : styles.stack}>
        <Card padded={false} style={[styles.frame, wide && styles.map]}>
          <ScrollView nestedScrollEnabled style={{ height: Math.min(scaledSize.height + 32, maxHeight) }}>
            <ScrollView horizontal contentContainerStyle={styles.around}>
              <View style={[styles.frame, scaledSize]}>
                <View style={[styles.canvas, canvas, canvasStyle, { transform: [{ scale: zoom }] }]}>
                  {placed.map((table) => (
                    <PlacedTable key={table.id} table={table} selected={table === selected} onChoose={setChosenId} />
                  ))}
                </View>
              </View>
            </ScrollView>
          </ScrollView>
        </Card>
        <View style={wide && styles.grow}>
          <TableDetails table={selected} />
        </View>
      </View>
    </View>
  );
}

/**
 * The zoom is a factor, so 0.75 is shown as 75%. The buttons pass the direction, -1 or 1, to
 * `nextZoom`, which picks the next value.
 */
function MapHeader({ tables, zoom, onZoom }: Omit<Props, 'wide'>) {
  const ui = useUi();
  const { say } = useBillTexts();
  const areas = areasOf(tables);
  return (
    <Card style={styles.stack}>
      <View>
        <Txt v="heading">All Tables Map</Txt>
        <Txt v="small">Read-only floor map using the table layout saved from the dashboard.</Txt>
      </View>
      <View style={[styles.row, styles.wraps]}>
        <IconButton icon="zoom-out" label="Zoom out" variant="soft" size={40} onPress={() => onZoom(nextZoom(zoom, -1))} />
        <StatusPill label={`${Math.round(zoom * 100)}%`} style={styles.pill} />
        <IconButton icon="zoom-in" label="Zoom in" variant="soft" size={40} onPress={() => onZoom(nextZoom(zoom, 1))} />
        <View style={styles.grow} />
        <StatusPill label={say('{n} areas', { n: areas.length })} style={styles.pill} />
        <StatusPill label={say('{n} tables', { n: tables.length })} style={styles.pill} />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {areas.map((area) => {
          const { fill, border, text } = areaColors(ui, area);
          return (
            <View key={area} style={[styles.area, { backgroundColor: fill, borderColor: border }]}>
              <Txt v="smallBold" color={text}>
                {verbatim(area) || 'Unassigned'}
              </Txt>
            </View>
          );
        })}
      </ScrollView>
    </Card>
  );
}

type PlacedProps = { table: MapTable; selected: boolean; onChoose: (id: FnbTable['id']) => void };

/**
 * A new selection changes `selected` for just the old and the new table, and `onChoose` is a state
 * setter with a stable identity, so `memo` can skip the other tables.
 */
const PlacedTable = memo(function PlacedTable({ table, selected, onChoose }: PlacedProps) {
  const ui = useUi();
  const { say, nameOf } = useBillTexts();
  const { fill, border, text } = areaColors(ui, table.area);
  // The position is in unscaled canvas points, because the scale of the parent view already moves
  // and resizes the table. If `seatsOf` gives 0, the label falls back to the number of chairs in
  // the layout.
  const { layout, map } = table.metadata;
  return (
    <Tap
      onPress={() => onChoose(table.id)}
      accessibilityLabel={nameOf(table)}
      accessibilityState={{ selected }}
      style={[
        styles.table,
        tableSize(layout.shape),
        layout.shape !== 'round' && { borderRadius: ui.radius.card },
        { left: map.x, top: map.y, backgroundColor: fill, borderColor: border },
        selected && [{ borderWidth: 3, borderColor: ui.dark ? ui.color.text : ui.color.ink }, ui.lift],
      ]}
    >
      <Txt v="title" color={text} numberOfLines={1}>
        {verbatim(table.table_number) || nameOf(table)}
      </Txt>
      <Txt v="small" color={text} numberOfLines={1}>
        {verbatim(table.area) || 'Unassigned area'}
      </Txt>
      <Txt v="small" color={text}>
        {say('{n} seats', { n: seatsOf(table) || totalChairs(table.metadata) })}
      </Txt>
    </Tap>
  );
});

/**
 * `side` is the key into `layout.chairs`. The other two fields are the label in two languages, so
 * `id` is a text here and not an identifier.
 */
const SIDES = [
  { side: 'top', en: 'Top', id: 'Atas' },
  { side: 'right', en: 'Right', id: 'Kanan' },
  { side: 'bottom', en: 'Bottom', id: 'Bawah' },
  { side: 'left', en: 'Left', id: 'Kiri' },
] as const;

/**
 * Uses the same fallback for capacity as the table on the map, so both show the same number. The
 * position is the stored one and does not change with the zoom.
 */
function TableDetails({ table }: { table: MapTable }) {
  const { color, radius } = useUi();
  const { t, nameOf } = useBillTexts();
  const { layout, map } = table.metadata;
  return (
    <Card>
      <Txt v="heading">{nameOf(table)}</Txt>
      <KeyValue label="Area" value={verbatim(table.area) || t('Unassigned')} />
      <KeyValue label="Capacity" value={`${seatsOf(table) || totalChairs(table.metadata)} ${t('pax')}`} />
      <KeyValue label="Shape" value={t(layout.shape)} />
      <KeyValue label="Position" value={`${map.x}, ${map.y}`} />
      <Divider dashed />
      <Txt v="label" style={styles.caption}>
        Chair layout
      </Txt>
      <Grid
        data={SIDES}
        gap={8}
        renderItem={({ side, ...sideTexts }) => (
          <View style={[styles.cell, { backgroundColor: color.subtle, borderRadius: radius.inner }]}>
            <Txt v="smallBold">{`${textInLanguage(sideTexts)}: ${layout.chairs[side]}`}</Txt>
          </View>
        )}
      />
    </Card>
  );
}

/**
 * The canvas scales from its top left corner, which keeps it aligned with the wrapper of the
 * scaled size. From the default centre it would drift away from that corner. In the wide layout
 * the map and details share the width 2.2 to 1: of 970 points, 10 go to the gap, 660 to the map
 * and 300 to the details.
 */
const styles = StyleSheet.create({
  stack: { gap: 10 },
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wraps: { flexWrap: 'wrap' },
  grow: { flex: 1, minWidth: 0 },
  map: { flex: 2.2, minWidth: 0 },
  frame: { overflow: 'hidden' },
  around: { padding: 16 },
  canvas: { position: 'absolute', borderWidth: 2, borderStyle: 'dashed', transformOrigin: 'left top' },
  pill: { alignSelf: 'center' },
  area: { paddingHorizontal: 12, paddingVertical: 5, borderWidth: 1, borderRadius: 999 },
  table: { position: 'absolute', alignItems: 'center', justifyContent: 'center', padding: 6, borderWidth: 1.5 },
  caption: { marginBottom: 8 },
  cell: { padding: 10 },
});
