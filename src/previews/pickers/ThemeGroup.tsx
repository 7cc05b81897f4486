import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Txt } from '@/kit/Txt';

const GAP = 10;

export type CardWidth = number | `${number}%`;
type Columns = { wideColumns: number; wideFrom: number };

/** Returns the width of a card. Until the grid is measured, this is a percentage that leaves room for the gaps. */
export function cardWidth(measured: number, windowWidth: number, { wideColumns, wideFrom }: Columns): CardWidth {
  const gridWidth = measured || Math.min(windowWidth, 1080) - 64;
  const columns = gridWidth >= wideFrom ? wideColumns : 2;
  return measured ? Math.floor((measured - GAP * (columns - 1)) / columns) : `${Math.floor(100 / columns) - 3}%`;
}

type Props = Columns & { title: string; hint: string; children: (width: CardWidth) => ReactNode };

export function ThemeGroup({ title, hint, children, ...columns }: Props) {
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState(0);
  return (
    <View style={styles.group}>
      <View style={styles.heading}>
        <Txt v="smallBold">{title}</Txt>
        <Txt v="small">{hint}</Txt>
      </View>
      <View
        accessibilityRole="radiogroup"
        accessibilityLabel={title}
        // Round down, because cards that are a fraction too wide would wrap.
        onLayout={({ nativeEvent }) => setMeasured(Math.floor(nativeEvent.layout.width))}
        style={styles.grid}
      >
        {children(cardWidth(measured, window.width, columns))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  heading: { gap: 4 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
});
