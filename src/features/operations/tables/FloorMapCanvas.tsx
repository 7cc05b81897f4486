import { memo, startTransition, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useUi } from '@/kit/KitProvider';
import { Text } from '@/kit/Text';
import { CENTER_TEXT } from '@/kit/Txt';
import { areaColor, CANVAS_HEIGHT, CANVAS_WIDTH, clampMapPosition, type MapPosition, tableSize } from '@/lib/shop/tableLayout';
import { ignoreClickAfterDrag } from '@/platform/input/dragEnd';
import { type FloorMapEntry, seatsOf } from './floorMap';
import { numberOf } from './tableRules';
import type { MoveTable } from './useFloorMap';

/** In points. A shorter movement is a tap, because a finger is never completely still. */
const MIN_DRAG_DISTANCE = 2;

type Touch = { absoluteX: number; absoluteY: number };
type Actions = { onSelect: (id: number) => void; onMove: MoveTable; onDraggingChange?: (dragging: boolean) => void };

export function FloorMapCanvas({ entries, selectedId, ...actions }: Actions & { entries: FloorMapEntry[]; selectedId?: number }) {
  const { color, radius } = useUi();
  const [width, setWidth] = useState(0);
  return (
    <View
      testID="floor"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.canvas, { backgroundColor: color.page, borderRadius: Math.min(radius.inner, 10) }]}
    >
      {width > 0 &&
        entries.map((entry) => (
          <TableBox key={entry.id} entry={entry} scale={width / CANVAS_WIDTH} selected={entry.id === selectedId} {...actions} />
        ))}
    </View>
  );
}

type BoxProps = Actions & { entry: FloorMapEntry; scale: number; selected: boolean };

const TableBox = memo(function TableBox(props: BoxProps) {
  const { entry, scale, selected, onSelect } = props;
  const { color, face } = useUi();
  const { drag, draggedTo } = useDrag(props);
  const { x, y } = draggedTo ?? entry.metadata.map;
  const { width, height, borderRadius } = tableSize(entry.metadata.layout.shape);
  const { background, border, text } = areaColor(entry.area);
  const textStyle = (size: number) => [CENTER_TEXT, { color: text, fontSize: size * scale, lineHeight: size * scale * 1.1 }];
  return (
    <GestureDetector gesture={drag}>
      <View
        accessible
        accessibilityRole="button"
        accessibilityLabel={`Table ${numberOf(entry)}`}
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={() => onSelect(entry.id)}
        onFocus={() => onSelect(entry.id)}
        style={[
          styles.table,
          { left: x * scale, top: y * scale, width: width * scale, height: height * scale, borderRadius: borderRadius * scale },
          { backgroundColor: background, borderColor: selected ? color.primary : border },
          selected && styles.selected,
        ]}
      >
        <Text allowFontScaling={false} numberOfLines={1} style={[face.bold, textStyle(34)]}>
          {numberOf(entry)}
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={[face.medium, textStyle(34)]}>
          {`${seatsOf(entry)}p`}
        </Text>
      </View>
    </GestureDetector>
  );
});

function useDrag(props: BoxProps) {
  const [draggedTo, setDraggedTo] = useState<MapPosition>();
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });

  const [{ drag, endDrag }] = useState(() => {
    let dragState: { start: Touch; from: MapPosition; to?: MapPosition } | undefined;
    // These functions must be methods. The compiler turns plain functions into worklets, each with its own copy of `dragState`.
    const touchHandlers = {
      down(start: Touch) {
        const { entry, onSelect, onDraggingChange } = latest.current;
        dragState = { start, from: entry.metadata.map };
        onSelect(entry.id);
        onDraggingChange?.(true);
      },
      move({ absoluteX, absoluteY }: Touch) {
        if (!dragState) return;
        const { entry, scale, onMove } = latest.current;
        const [dx, dy] = [absoluteX - dragState.start.absoluteX, absoluteY - dragState.start.absoluteY];
        if (!Number.isFinite(dx + dy) || (!dragState.to && Math.hypot(dx, dy) < MIN_DRAG_DISTANCE)) return;
        const to = clampMapPosition(dragState.from.x + dx / scale, dragState.from.y + dy / scale, entry.metadata.layout.shape);
        dragState.to = to;
        setDraggedTo(to);
        // Render the rest of the page later, so that the table follows the finger at once.
        startTransition(() => onMove(entry, to.x, to.y));
      },
      up() {
        if (!dragState) return;
        const { entry, onMove, onDraggingChange } = latest.current;
        if (dragState.to) {
          onMove(entry, dragState.to.x, dragState.to.y);
          ignoreClickAfterDrag();
        }
        dragState = undefined;
        setDraggedTo(undefined);
        onDraggingChange?.(false);
      },
    };
    const drag = Gesture.Pan()
      .withTestId(`table-${props.entry.id}`)
      .runOnJS(true)
      // Start the drag at the first touch, before the page uses the touch for scrolling.
      .minDistance(0)
      .onBegin(touchHandlers.down)
      .onUpdate(touchHandlers.move)
      .onFinalize(touchHandlers.up);
    return { drag, endDrag: touchHandlers.up };
  });
  // If the table disappears during a drag, end the drag. Otherwise, the page could not scroll any more.
  useEffect(() => endDrag, [endDrag]);

  return { drag, draggedTo };
}

const styles = StyleSheet.create({
  canvas: { aspectRatio: CANVAS_WIDTH / CANVAS_HEIGHT, overflow: 'hidden' },
  table: { position: 'absolute', alignItems: 'center', justifyContent: 'center', borderWidth: 1.5 },
  selected: { borderWidth: 3, zIndex: 1 },
});
