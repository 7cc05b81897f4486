/*
 * Draws grey placeholder blocks with a light band, whose position comes from one animated value at
 * module level. Each block joins the sweep in an effect, and a count of joined blocks decides when
 * the loop starts and stops. The themed variant works out fill and corners, then hands over to the
 * plain one.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { nativeDriver } from '@/platform/views/nativeDriver';
import { useThemeLook } from '@/pos/theme/active';
import { R } from '@/pos/theme/mapping';
import { type ShimmerBox, shimmerBoxStyle } from './shimmerBox';

export const SHIMMER_BASE = '#ECEEF1';
export const SHIMMER_HIGHLIGHT = 'rgba(255,255,255,0.65)';

/** All `Shimmer` blocks on the screen share one animation. It runs as long as there is at least one block. */
const sweep = new Animated.Value(0);
let mountedBlocks = 0;
let loop: Animated.CompositeAnimation | undefined;

function joinSweep() {
  mountedBlocks += 1;
  if (mountedBlocks === 1) {
    // After an earlier stop the value may be partway, so a new first block puts the band back at
    // its start.
    sweep.setValue(0);
    const sweepOnce = { toValue: 1, duration: 1200, easing: Easing.inOut(Easing.ease), useNativeDriver: nativeDriver };
    loop = Animated.loop(Animated.timing(sweep, sweepOnce));
    loop.start();
  }
  return () => {
    mountedBlocks -= 1;
    if (mountedBlocks === 0) loop?.stop();
  };
}

type Props = ShimmerBox & { style?: StyleProp<ViewStyle> };

/** A grey placeholder with a light band that moves across it. */
export function Shimmer({ style, ...box }: Props) {
  const [width, setWidth] = useState(0);
  const dark = useThemeLook(({ theme }) => theme.dark);
  useEffect(joinSweep, []);
  // The band starts and ends fully outside the block. A width of 200 gives a band of 120 that
  // travels from -120 to 320; a width of 50 gives the minimum of 40.
  const band = Math.max(40, 0.6 * width);
  const translateX = sweep.interpolate({ inputRange: [0, 1], outputRange: [-band, width + band] });
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={[shimmerBoxStyle(box), styles.block, style]}>
      {width > 0 && (
        <Animated.View style={[styles.band, dark && styles.faintBand, { width: band, transform: [{ translateX }] }]} />
      )}
    </View>
  );
}

export function ThemedShimmer(props: Props) {
  const { id, shimmer } = useThemeLook(({ theme }) => theme);
  if (id === 'classic' || !shimmer) return <Shimmer {...props} />;
  const { rounded, style, ...box } = props;
  const { base, nativeFill, nativeOpacity } = shimmer;
  const fill = nativeFill ? { backgroundColor: nativeFill, opacity: nativeOpacity } : { backgroundColor: base };
  // A circle gets no radius here because `shimmerBoxStyle` then uses the full one. An explicit
  // radius of 0 is kept.
  const corner = box.circle ? undefined : (box.borderRadius ?? (R(rounded ?? 6) as number));
  return <Shimmer {...box} borderRadius={corner} style={[fill, style]} />;
}

const styles = StyleSheet.create({
  block: { backgroundColor: SHIMMER_BASE, pointerEvents: 'none' },
  band: { position: 'absolute', top: 0, bottom: 0, backgroundColor: SHIMMER_HIGHLIGHT, opacity: 0.7 },
  faintBand: { opacity: 0.08 },
});
