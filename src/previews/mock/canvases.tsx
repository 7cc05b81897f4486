import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg from 'react-native-svg';
import { PAGE_HEIGHT, PAGE_WIDTH } from './texturePaths';

type Drawing = { children: ReactNode };

/** Without the minimum size, Android would round the height of a thin line down to 0. */
export const Canvas = (props: Drawing & { width: number; height: number; viewBox?: string }) => (
  <Svg style={[ownStyles.canvas, { minWidth: props.width, minHeight: props.height }]} {...props} />
);

/** A drawing that fills the parent, behind the elements that follow. With a `viewBox`, the drawing is stretched to fit. */
export const Cover = ({ viewBox, children }: Drawing & { viewBox?: string }) => (
  <View style={ownStyles.layer}>
    <Svg width="100%" height="100%" viewBox={viewBox} preserveAspectRatio="none">
      {children}
    </Svg>
  </View>
);

/** A band of texture, cut off at the edge of the parent. */
export const Strip = ({ height, style, children }: Drawing & { height: number; style?: StyleProp<ViewStyle> }) => (
  <View style={[ownStyles.strip, { height }, style]}>
    <Canvas width={PAGE_WIDTH} height={height}>
      {children}
    </Canvas>
  </View>
);

/** A texture for a whole page, cut off at the edges of the parent. */
export const Backdrop = ({ height = PAGE_HEIGHT, children }: Drawing & { height?: number }) => (
  <View style={ownStyles.layer}>
    <Canvas width={PAGE_WIDTH} height={height}>
      {children}
    </Canvas>
  </View>
);

const ownStyles = StyleSheet.create({
  // In a browser, the drawing would otherwise shrink, and earlier layers would cover the drawing.
  canvas: { flexShrink: 0, position: 'relative' },
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none' },
  strip: { overflow: 'hidden' },
});
