import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { PosTheme } from '@/pos/theme/PosTheme';

type Kind = NonNullable<PosTheme['edge']>;
type Side = 'top' | 'bottom';

/** Returns a path of teeth or half circles. None of them is cut off, so that both ends of the path look the same. */
function edgePath(kind: Kind, side: Side, width: number, size: number): string {
  const count = Math.max(1, Math.round(width / (2 * size)));
  const half = width / count / 2;
  const tipY = side === 'top' ? -size : size;
  const tooth =
    kind === 'scallop' ? `a${half} ${size} 0 0 ${side === 'top' ? 1 : 0} ${2 * half} 0` : `l${half} ${tipY}l${half} ${-tipY}`;
  return `M0 ${side === 'top' ? size : 0}${tooth.repeat(count)}Z`;
}

type Props = { kind: Kind; side: Side; color: string; size: number; style?: StyleProp<ViewStyle> };

/** A torn or scalloped edge, as wide as its parent. */
export function EdgeStrip({ kind, side, color, size, style }: Props) {
  const [width, setWidth] = useState(0);
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[{ height: size, alignSelf: 'stretch', pointerEvents: 'none' }, style]}
    >
      {width > 0 && (
        <Svg width={width} height={size} style={{ position: 'absolute' }}>
          <Path d={edgePath(kind, side, width, size)} fill={color} />
        </Svg>
      )}
    </View>
  );
}
