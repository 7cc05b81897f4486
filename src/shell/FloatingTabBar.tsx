/*
 * Draws the tab bar and, if `onCenter` is given, a raised button over its middle. The button is
 * not one of the tabs: the row only keeps an empty slot free, and the button lies above it in a
 * separate layer. The caller owns the selection and passes it in through `focused`.
 */
import { memo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { usePressScale } from '@/ui/motion/usePressScale';

type BarItemProps = { label: string; icon: string; focused: boolean; onPress: () => void };

type Props = {
  items: (BarItemProps & { key: string })[];
  /** The raised button in the middle; the bar has none without it. */
  onCenter?: () => void;
  centerIcon?: string;
  centerLabel?: string;
  /**
   * Added to the fixed 14 below the bar, so an inset of 34 gives a padding of 48.
   */
  bottomInset?: number;
};

/** The pill at the bottom of the tab pages. Touches beside it reach the page beneath. */
export const FloatingTabBar = memo(function FloatingTabBar({
  items,
  onCenter,
  centerIcon = 'plus',
  centerLabel = 'New sale',
  bottomInset = 0,
}: Props) {
  const { color, radius, liftLg, border } = useUi();
  // The corners never go below 14: a card radius of 8 gives 14, and one of 20 gives 22.
  const bar = { backgroundColor: color.surface, borderRadius: Math.max(radius.card, 12) + 2 };
  // React does not pass `key` on as a prop, so it is taken out and set by itself.
  const drawn = items.map(({ key, ...item }) => <BarItem key={key} {...item} />);
  // The slot goes in after the second item. It sits under the centred button only if as many items
  // follow it as precede it, as with four items. `map` made a new array, so `splice` leaves the
  // caller's `items` alone.
  if (onCenter) drawn.splice(2, 0, <View key="center" style={styles.slot} />);
  return (
    <View style={[styles.wrap, { paddingBottom: 14 + bottomInset }]}>
      <View style={[styles.bar, bar, liftLg, border]}>{drawn}</View>
      {onCenter && (
        <View style={styles.center}>
          <CenterButton icon={centerIcon} label={centerLabel} onPress={onCenter} />
        </View>
      )}
    </View>
  );
});

/**
 * `memo` skips unchanged items only if the caller keeps the same `onPress` function between
 * renders.
 */
const BarItem = memo(function BarItem({ label, icon, focused, onPress }: BarItemProps) {
  const { color } = useUi();
  // The scale goes to the inner view, so the touch area keeps its size during a press. `press` is
  // spread after `onPress` and must not bring its own `onPress`, which would win.
  const { style, ...press } = usePressScale(0.88);
  const ink = focused ? color.accent : color.faint;
  return (
    <Tap
      accessibilityRole="tab"
      accessibilityLabel={label}
      accessibilityState={{ selected: focused }}
      onPress={onPress}
      {...press}
      style={styles.item}
      pressedStyle={{}}
    >
      <Animated.View style={[styles.itemBody, style]}>
        <View style={styles.glyph}>
          <Icon name={icon} size={20} color={ink} />
        </View>
        <Txt v="bodyBold" numberOfLines={1} maxFontSizeMultiplier={1.3} color={ink} style={styles.label}>
          {label}
        </Txt>
      </Animated.View>
    </Tap>
  );
});

function CenterButton({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }) {
  const { color, radius, glow } = useUi();
  const { style, ...press } = usePressScale(0.92);
  // Follows the card radius up to 18, so the button stays a rounded square.
  const look = { backgroundColor: color.primary, borderRadius: Math.min(18, radius.card) };
  return (
    <Tap accessibilityLabel={label} onPress={onPress} {...press} pressedStyle={{}}>
      <Animated.View style={[styles.button, look, glow, style]}>
        <Icon name={icon} size={icon === 'plus' ? 28 : 24} color={color.onPrimary} />
      </Animated.View>
    </Tap>
  );
}

/**
 * The 22 of top padding lets the button rise above the bar, and its other 34 overlap it. The
 * `center` layer spans the full width, so without `box-none` it would take taps meant for the
 * tabs.
 */
const styles = StyleSheet.create({
  wrap: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 40,
    alignItems: 'center',
    paddingHorizontal: 14,
    paddingTop: 22,
    pointerEvents: 'box-none',
  },
  bar: { flexDirection: 'row', alignItems: 'center', width: '100%', maxWidth: 480, height: 66, paddingHorizontal: 6 },
  slot: { width: 70 },
  center: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    alignItems: 'center',
    elevation: 12,
    zIndex: 12,
    pointerEvents: 'box-none',
  },
  button: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  item: { flex: 1 },
  itemBody: { alignItems: 'center', justifyContent: 'center', paddingVertical: 6 },
  glyph: { height: 26, minWidth: 30, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 10.5, lineHeight: 14, marginTop: 2 },
});
