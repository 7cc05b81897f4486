import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

/** The size of the two cut-off corners at the top. */
const CUT = 18;

type Props = { fill: string; line: string; hole: string; string: string };

/** Draws a price tag as the background of its parent. Keep the top 30 points free for the hole and the string. */
export function PriceTagShape({ fill, line, hole, string }: Props) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [middle, right, bottom] = [width / 2, width - 0.5, height - 0.5];
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
    >
      {width > 0 && (
        <Svg width={width} height={height}>
          <Path d={`M${CUT} 0.5H${width - CUT}L${right} ${CUT}V${bottom}H0.5V${CUT}Z`} fill={fill} stroke={line} />
          <Circle cx={middle} cy={16} r={5} fill={hole} stroke={line} />
          <Path d={`M${middle} 14q2 -11 14 -14`} fill="none" stroke={string} strokeWidth={1.5} strokeLinecap="round" />
        </Svg>
      )}
    </View>
  );
}
