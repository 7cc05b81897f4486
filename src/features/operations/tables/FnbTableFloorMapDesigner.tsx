import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { areaColor } from '@/lib/shop/tableLayout';
import { StatusChip } from '@/ui/bento/StatusChip';
import { FormButton } from '@/ui/crud/PageActions';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { SectionHead } from '@/ui/tiles/SectionCard';
import { FloorMapCanvas } from './FloorMapCanvas';
import { TableInspector } from './TableInspector';
import { type MovesState, useFloorMap } from './useFloorMap';

const UNASSIGNED = 'Unassigned';

type Props = { moves: MovesState; onDraggingChange?: (dragging: boolean) => void };

/** The till draws its floor map with the positions that the user sets here. */
export function FnbTableFloorMapDesigner({ moves, onDraggingChange }: Props) {
  const { entries, unsaved, selected, select, move, busy, saveAll, error, isPending, refetch } = useFloorMap(moves);
  const areas = [...new Set(entries.map(({ area }) => area || UNASSIGNED))];

  function body() {
    if (error) return <ErrorState description={failureText(error, 'Failed to load table layout.')} onRetry={refetch} />;
    if (isPending) return <Skeleton height={210} />;
    if (entries.length === 0) return <Txt v="muted">No F&B tables yet. Create tables first to build the floor map.</Txt>;
    return (
      <FadeInContent>
        <FloorMapCanvas
          entries={entries}
          selectedId={selected?.id}
          onSelect={select}
          onMove={move}
          onDraggingChange={onDraggingChange}
        />
      </FadeInContent>
    );
  }

  return (
    <View style={styles.designer}>
      <View style={styles.row}>
        <View style={styles.grow}>
          <SectionHead
            title="All Tables Map"
            subtitle="Drag tables to arrange the floor, or fine-tune the selected table below."
          />
        </View>
        <FormButton size="sm" label={busy ? 'Saving…' : 'Save Map'} disabled={busy} onPress={saveAll} />
      </View>
      {/* This row never wraps. A second line of chips during a drag would move the map under the finger. */}
      <View style={styles.row}>
        {isPending ? (
          [0, 1].map((chip) => <Skeleton key={chip} width={72} height={24} radius={12} />)
        ) : (
          <>
            <StatusChip label={`${areas.length} areas`} />
            <StatusChip label={`${entries.length} tables`} />
            {unsaved > 0 && <StatusChip tone="warning" label={`${unsaved} unsaved`} />}
          </>
        )}
      </View>
      {areas.length > 0 && <Legend areas={areas} />}
      {body()}
      {selected && <TableInspector entry={selected} onMove={move} />}
    </View>
  );
}

const Legend = ({ areas }: { areas: string[] }) => (
  <View style={[styles.row, styles.wraps]}>
    {areas.map((area) => {
      const { background, border, text } = areaColor(area === UNASSIGNED ? null : area);
      return (
        <View key={area} style={[styles.area, { backgroundColor: background, borderColor: border }]}>
          <Txt v="tiny" color={text}>
            {area}
          </Txt>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  designer: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wraps: { flexWrap: 'wrap' },
  grow: { flex: 1 },
  area: { maxWidth: '100%', paddingHorizontal: 10, paddingVertical: 3, borderWidth: 1, borderRadius: 999 },
});
