import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { type FloorMapEntry, seatsOf } from './floorMap';
import { numberOf } from './tableRules';
import type { MoveTable } from './useFloorMap';

const STEP = 24;
const NUDGES = [
  ['left', -STEP, 0],
  ['up', 0, -STEP],
  ['down', 0, STEP],
  ['right', STEP, 0],
] as const;

const numberOr = (text: string, fallback: number) => (Number.isFinite(Number(text)) ? Number(text) : fallback);

export function TableInspector({ entry, onMove }: { entry: FloorMapEntry; onMove: MoveTable }) {
  const { x, y } = entry.metadata.map;
  const { top, right, bottom, left } = entry.metadata.layout.chairs;
  return (
    <View style={styles.inspector}>
      <View>
        <Txt v="heading" accessibilityRole="header">{`Table ${numberOf(entry)}`}</Txt>
        <KeyValue label="Area" value={entry.area || 'Unassigned'} />
        <KeyValue label="Capacity" value={seatsOf(entry) || '—'} />
      </View>
      <FieldRow>
        <CrudTextField
          label="X position"
          keyboardType="number-pad"
          value={String(x)}
          onChangeText={(text) => onMove(entry, numberOr(text, x), y)}
        />
        <CrudTextField
          label="Y position"
          keyboardType="number-pad"
          value={String(y)}
          onChangeText={(text) => onMove(entry, x, numberOr(text, y))}
        />
      </FieldRow>
      <View style={styles.nudges}>
        {NUDGES.map(([direction, dx, dy]) => (
          <Button
            key={direction}
            variant="soft"
            icon={`arrow-${direction}`}
            accessibilityLabel={`Move ${direction}`}
            onPress={() => onMove(entry, x + dx, y + dy)}
            style={styles.nudge}
          />
        ))}
      </View>
      <Txt v="label">Chair layout</Txt>
      <View style={styles.chairs}>
        {[`Top: ${top}`, `Right: ${right}`, `Bottom: ${bottom}`, `Left: ${left}`].map((side) => (
          <Txt key={side} v="smallBold" style={styles.side}>
            {side}
          </Txt>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  inspector: { gap: 10 },
  nudges: { flexDirection: 'row', gap: 8 },
  nudge: { flex: 1 },
  chairs: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  side: { width: '50%' },
});
