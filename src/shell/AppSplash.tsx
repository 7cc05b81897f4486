/*
 * Draws the animated start page over the app and swaps its text on a timer. `useSplashMotion`
 * receives `ready` and `onDone` and returns the animated values; this component only maps those
 * values to positions, scales and opacities. It never calls `onDone` itself, so the moment of
 * leaving is decided in the hook.
 */
import { hideAsync } from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { useTheme } from '@/core/theme/themeColors';
import { KorvantaIconLogo } from '@/ui/brand/Logos';
import { useSplashMotion } from './splashMotion';

/**
 * The order matters, because the splash starts at the first text and walks through the list.
 */
const TAGLINES = ['Kelola toko dari genggaman', 'Pesanan, stok, dan laporan', 'Siap jualan hari ini'];

/**
 * Maps an animated value linearly to an output range. Both ranges need the same number of entries,
 * so a call with three outputs must also pass three inputs. For example, a `drift` of 0.5 with
 * `[-40, 30]` gives -5.
 */
const interpolate = (value: Animated.Value, outputRange: number[] | string[], inputRange = [0, 1]) =>
  value.interpolate({ inputRange, outputRange });

/** Covers the app during its start, at least until `ready` is true. */
export function AppSplash({ ready, onDone }: { ready: boolean; onDone?: () => void }) {
  const theme = useTheme();
  const dark = useColorScheme() === 'dark';
  const { values, squeeze } = useSplashMotion(ready, onDone);
  const { intro, ring, drift, tap, exit, progress } = values;
  // Holds the index of the current text, not the text itself.
  const [tagline, setTagline] = useState(0);
  // Fades from 1 to 0 as `exit` goes from 0 to 1. The texts use it a second time inside the fading
  // page, so they vanish sooner: at an `exit` of 0.5 the page has opacity 0.5, but the texts
  // appear at 0.25.
  const splashOpacity = interpolate(exit, [1, 0]);

  // The native splash is hidden only after this component has mounted, so that the app does not
  // show through between the two. A rejected `hideAsync` is ignored, because the start must go on.
  // The remainder wraps index 2 back to 0, and the cleanup stops the timer when the splash goes
  // away.
  useEffect(() => {
    hideAsync().catch(() => {});
    const timer = setInterval(() => setTagline((index) => (index + 1) % TAGLINES.length), 1400);
    return () => clearInterval(timer);
  }, []);

  // The tile's scale is the product of three factors, so the entrance, a tap and the exit can
  // overlap without overwriting each other. The ring is brightest at 0.15 of its run, when its
  // scale is 1.05, and is invisible again at 1.9. The 60 wide bar moves from -90 to 180 in a 120
  // wide track, so it is out of sight at both ends.
  return (
    <Animated.View testID="splash" style={[styles.page, { backgroundColor: theme.background, opacity: splashOpacity }]}>
      <Animated.View
        style={[
          styles.orb,
          { top: '18%', left: '-18%', backgroundColor: theme.accent, opacity: dark ? 0.28 : 0.16 },
          {
            transform: [
              { translateX: interpolate(drift, [-40, 30]) },
              { translateY: interpolate(drift, [-20, 26]) },
              { scale: interpolate(drift, [1, 1.15]) },
            ],
          },
        ]}
      />
      <Animated.View
        style={[
          styles.orb,
          { bottom: '16%', right: '-20%', backgroundColor: dark ? '#a78bfa' : '#8b88ff', opacity: dark ? 0.22 : 0.14 },
          {
            transform: [
              { translateX: interpolate(drift, [36, -28]) },
              { translateY: interpolate(drift, [24, -18]) },
              { scale: interpolate(drift, [1.1, 0.95]) },
            ],
          },
        ]}
      />
      <Pressable accessibilityRole="image" accessibilityLabel="Korvanta" onPress={squeeze} style={styles.logoZone}>
        <Animated.View
          style={[
            styles.ring,
            { borderColor: theme.accent },
            { opacity: interpolate(ring, [0, 0.5, 0], [0, 0.15, 1]), transform: [{ scale: interpolate(ring, [0.9, 1.9]) }] },
          ]}
        />
        <Animated.View
          style={[
            styles.tile,
            { backgroundColor: theme.backgroundElement, opacity: interpolate(intro, [0, 1, 1], [0, 0.4, 1]) },
            {
              transform: [
                { scale: Animated.multiply(Animated.multiply(interpolate(intro, [0.55, 1]), tap), interpolate(exit, [1, 1.25])) },
                { rotate: interpolate(intro, ['-14deg', '0deg']) },
              ],
            },
          ]}
        >
          <KorvantaIconLogo size={64} />
        </Animated.View>
      </Pressable>
      <Animated.View
        style={[
          styles.copy,
          {
            opacity: Animated.multiply(interpolate(intro, [0, 0, 1], [0, 0.6, 1]), splashOpacity),
            transform: [{ translateY: interpolate(intro, [14, 0]) }],
          },
        ]}
      >
        <Text style={[styles.brand, { color: theme.textStrong }]}>korvanta</Text>
        <Text style={[styles.tagline, { color: theme.textSecondary }]}>{TAGLINES[tagline]}</Text>
        <View style={[styles.track, { backgroundColor: theme.accentMuted }]}>
          <Animated.View
            style={[
              styles.bar,
              { backgroundColor: theme.accent, transform: [{ translateX: interpolate(progress, [-90, 180]) }] },
            ]}
          />
        </View>
      </Animated.View>
    </Animated.View>
  );
}

/**
 * `overflow: 'hidden'` on the page cuts off the orbs, which start beyond its edges, and on the
 * track it hides the bar at both ends of its path.
 */
const styles = StyleSheet.create({
  page: { position: 'absolute', inset: 0, zIndex: 100, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  orb: { position: 'absolute', width: 320, height: 320, borderRadius: 160 },
  logoZone: { width: 180, height: 180, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', width: 128, height: 128, borderRadius: 40, borderWidth: 2 },
  tile: {
    width: 112,
    height: 112,
    borderRadius: 34,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0px 18px 40px rgba(40, 36, 140, 0.22)',
  },
  copy: { alignItems: 'center', gap: 6, marginTop: 18 },
  brand: { fontSize: 30, lineHeight: 36, fontWeight: '800', letterSpacing: -1 },
  tagline: { fontSize: 15, lineHeight: 20, fontWeight: '500' },
  track: { width: 120, height: 4, borderRadius: 2, overflow: 'hidden', marginTop: 16 },
  bar: { width: 60, height: 4, borderRadius: 2 },
});
