/*
 * Measures its box, then draws a leaning rectangle behind upright content. The fill and border are
 * taken out of the style and given to the SVG, while the remaining styles shape the wrapper.
 * Before the first measurement, only the content is visible.
 */
import { StyleSheet, View } from 'react-native';
import { Rect } from 'react-native-svg';
import type { BoxProps } from './boxes';
import { Canvas } from './canvases';
import { styles } from './styles';
import { useBoxSize } from './useBoxSize';

/**
 * The sideways shift per unit of height, about 0.21. A box 20 high leans by 4.25, so its canvas is
 * that much wider and starts 2.13 to the left.
 */
const LEAN = Math.tan((12 * Math.PI) / 180);

/** Draws a slanted box behind the content, because Android renders skewed views wrongly. */
export function Slant({ style, children }: BoxProps) {
  const { size, onLayout } = useBoxSize();
  // If the colours and border stayed in `layout`, the wrapper would paint an upright box as well.
  const { backgroundColor, borderColor, borderWidth = 0, borderRadius, ...layout } = StyleSheet.flatten(style) ?? {};
  return (
    <View onLayout={onLayout} style={[styles.ctaButton, layout]}>
      {size && (
        <View style={[ownStyles.shape, { left: (-size.h * LEAN) / 2 }]}>
          <Canvas width={size.w + size.h * LEAN} height={size.h}>
            <Rect
              transform={`matrix(1 0 ${-LEAN} 1 ${size.h * LEAN} 0)`}
              x={borderWidth / 2}
              y={borderWidth / 2}
              width={Math.max(0, size.w - borderWidth)}
              height={Math.max(0, size.h - borderWidth)}
              rx={Number(borderRadius ?? 0)}
              fill={backgroundColor ?? 'none'}
              stroke={borderColor}
              strokeWidth={borderWidth}
            />
          </Canvas>
        </View>
      )}
      <View style={ownStyles.content}>{children}</View>
    </View>
  );
}

const ownStyles = StyleSheet.create({
  shape: { position: 'absolute', top: 0 },
  content: { flexDirection: 'row', alignItems: 'center', gap: 2, maxWidth: '100%' },
});
