/*
 * Draws the animated start screen over the till and decides when it may leave. Two animated values
 * drive it: `entrance` lifts the logo and fades in the names, dots and version, and `exit` fades
 * and slightly enlarges the whole layer. The first layout starts the entrance, while `ready`
 * starts a timer that keeps the layer up for a minimum time. Only after a completed exit does the
 * parent hear `onFinish`, on which it can remove the layer.
 */
import Constants from 'expo-constants';
import { hideAsync } from 'expo-splash-screen';
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { nativeDriver } from '@/platform/views/nativeDriver';

/**
 * `Page` uses this colour too, for the top of the screen while the splash is shown, so the two
 * join without a seam.
 */
export const SPLASH_BRAND = '#4945FF';
const MIN_DURATION_MS = 1300;
/**
 * Both the logo's style and the position of the names below it use this height, so the two move
 * together when it changes.
 */
const LOGO_HEIGHT = 94.11;

const animate = (value: Animated.Value, toValue: number, duration: number, easing: (t: number) => number, delay = 0) =>
  Animated.timing(value, { toValue, duration, easing, delay, useNativeDriver: nativeDriver });

/**
 * Maps progress from 0 to 1 onto a range that may also run downwards: `interpolate(exit, 1, 0)`
 * gives opacity 1 at rest and 0 at the end of the exit.
 */
const interpolate = (value: Animated.Value, from: number, to: number) =>
  value.interpolate({ inputRange: [0, 1], outputRange: [from, to] });

type Props = { ready: boolean; onFinish: () => void };

/** Covers the till while it starts, if the till is a separate app. Fades out when the till is ready. */
export function AppSplash({ ready, onFinish }: Props) {
  const { height } = useWindowDimensions();
  // The lift is 6% of the height, but at most 56: a height of 800 gives 48, and 1000 would give 60
  // and so gets 56. The names subtract the same lift from their `top`, to stay below the raised
  // logo.
  const logoLift = Math.min(56, height * 0.06);
  const [{ entrance, exit, shownAt }] = useState(() => ({
    entrance: new Animated.Value(0),
    exit: new Animated.Value(0),
    shownAt: performance.now(),
  }));
  // Calls the newest `onFinish` without making it a dependency of the effect. `Page` passes a new
  // function at each render, which would otherwise restart the timer each time.
  const finish = useEffectEvent(onFinish);

  const enter = () => {
    // The native splash goes away only now that this layer has its layout, so no empty screen
    // shows between them. A failed hide is ignored and the entrance still runs.
    hideAsync().catch(() => {});
    animate(entrance, 1, 650, Easing.out(Easing.cubic), 120).start();
  };

  useEffect(() => {
    if (!ready) return;
    // `finished` is false when the animation was interrupted, and then the parent is not told to
    // remove the layer.
    const leave = () => animate(exit, 1, 320, Easing.in(Easing.quad)).start(({ finished }) => finished && finish());
    // Waits only for the rest of the minimum time: ready after 500 ms waits 800 more, and ready
    // after 4000 ms gives a negative delay, which runs without further waiting.
    // `performance.now()` keeps this right when the device's clock is changed.
    const timer = setTimeout(leave, MIN_DURATION_MS - (performance.now() - shownAt));
    return () => clearTimeout(timer);
  }, [ready, exit, shownAt]);

  // `expoConfig` can be null; the version line is then left out.
  const { version } = Constants.expoConfig ?? {};
  const fadesIn = { opacity: entrance };
  return (
    <Animated.View
      onLayout={enter}
      style={[styles.layer, { opacity: interpolate(exit, 1, 0), transform: [{ scale: interpolate(exit, 1, 1.04) }] }]}
    >
      <Animated.View
        style={{ transform: [{ translateY: interpolate(entrance, 0, -logoLift) }, { scale: interpolate(entrance, 1, 0.86) }] }}
      >
        <Image
          source={require('../../../assets/images/korvanta-icon.png')}
          resizeMode="contain"
          tintColor="white"
          style={styles.logo}
        />
      </Animated.View>
      <Animated.View
        style={[
          styles.brand,
          { top: height / 2 + LOGO_HEIGHT / 2 - logoLift + 18 },
          fadesIn,
          { transform: [{ translateY: interpolate(entrance, 16, 0) }] },
        ]}
      >
        <View style={styles.names}>
          <Image
            source={require('../../../assets/images/korvanta-wordmark.png')}
            resizeMode="contain"
            tintColor="white"
            style={styles.wordmark}
          />
          <View style={styles.pill}>
            <Text allowFontScaling={false} style={styles.pos}>
              POS
            </Text>
          </View>
        </View>
        <Text style={styles.tagline}>POINT OF SALE</Text>
      </Animated.View>
      <Animated.View style={[styles.dots, fadesIn]}>
        <LoadingDots />
      </Animated.View>
      {version && <Animated.Text style={[styles.version, fadesIn]}>v{version}</Animated.Text>}
    </Animated.View>
  );
}

const DOTS = [0, 1, 2];

export const LoadingDots = () => (
  <View style={styles.row}>
    {DOTS.map((index) => (
      <Dot key={index} index={index} />
    ))}
  </View>
);

function Dot({ index }: { index: number }) {
  // Starts at 0.3, the value where each pulse also ends, so the loop repeats without a jump.
  const [value] = useState(() => new Animated.Value(0.3));
  useEffect(() => {
    // The delays before and after the pulse add up to 320 ms for each dot, so all cycles last 1040
    // ms and the dots stay 160 ms apart. The 2 is the last index in `DOTS` and must change with
    // it.
    const pulse = Animated.loop(
      Animated.sequence([
        Animated.delay(index * 160),
        animate(value, 1, 360, Easing.out(Easing.quad)),
        animate(value, 0.3, 360, Easing.in(Easing.quad)),
        Animated.delay((2 - index) * 160),
      ]),
    );
    pulse.start();
    return () => pulse.stop();
  }, [index, value]);
  return <Animated.View style={[styles.dot, { opacity: value, transform: [{ scale: value }] }]} />;
}

/**
 * `brand`, `dots` and `version` are positioned absolutely, so the layer centres the logo alone.
 * The `top` worked out for the names relies on that.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SPLASH_BRAND,
  },
  logo: { width: 110, height: LOGO_HEIGHT },
  brand: { position: 'absolute', alignItems: 'center' },
  names: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wordmark: { width: 148, height: 24 },
  pill: { height: 24, borderRadius: 6, paddingHorizontal: 7, backgroundColor: 'white' },
  pos: { color: SPLASH_BRAND, fontSize: 14, lineHeight: 24, fontWeight: '800', letterSpacing: 1 },
  tagline: { marginTop: 10, color: 'rgba(255,255,255,0.72)', fontSize: 11, letterSpacing: 3, fontWeight: '600' },
  dots: { position: 'absolute', bottom: 64 },
  row: { flexDirection: 'row' },
  dot: { width: 7, height: 7, borderRadius: 4, marginHorizontal: 4, backgroundColor: 'white' },
  version: { position: 'absolute', bottom: 36, color: 'rgba(255,255,255,0.55)', fontSize: 11 },
});
