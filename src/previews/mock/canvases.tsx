import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg from 'react-native-svg';
import { PAGE_HEIGHT, PAGE_WIDTH } from './texturePaths';

type Drawing = { children: ReactNode };

/** A drawing of a size of its own. On Android that is cut down to whole points, a thin rule to none, unless it is a minimum too. */
export const Canvas = (props: Drawing & { width: number; height: number; viewBox?: string }) => (
  <Svg style={[own.canvas, { minWidth: props.width, minHeight: props.height }]} {...props} />
);

/** A drawing over the whole of its parent, under what follows it. A grid is stretched to fit. */
export const Cover = ({ viewBox, children }: Drawing & { viewBox?: string }) => (
  <View style={own.layer}>
    <Svg width="100%" height="100%" viewBox={viewBox} preserveAspectRatio="none">
      {children}
    </Svg>
  </View>
);

/** As much of a band of texture as its box shows. */
export const Strip = ({ height, style, children }: Drawing & { height: number; style?: StyleProp<ViewStyle> }) => (
  <View style={[own.strip, { height }, style]}>
    <Canvas width={PAGE_WIDTH} height={height}>
      {children}
    </Canvas>
  </View>
);

/** As much of a page of texture as its parent shows. */
export const Backdrop = ({ height = PAGE_HEIGHT, children }: Drawing & { height?: number }) => (
  <View style={own.layer}>
    <Canvas width={PAGE_WIDTH} height={height}>
      {children}
    </Canvas>
  </View>
);

const own = StyleSheet.create({
  // As every box has it by itself; in a browser a canvas would shrink, and lie under the layers before it.
  canvas: { flexShrink: 0, position: 'relative' },
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none' },
  strip: { overflow: 'hidden' },
});
