/*
 * Draws a bar that floats at the bottom edge, with a row of tabs and a separate large button laid
 * over its middle. The tabs share one row, into which a spacer is inserted to keep labels from
 * sliding under the button. The caller owns the selection: it passes `focused` and `onPress` with
 * each item and renders again after a change. The outer layers let touches through, and a gradient
 * behind the bar fades the page out.
 */
import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { alpha } from '@/lib/look/colour';
import { gradient } from '@/platform/views/gradient';
import { usePressScale } from './hooks/usePressScale';
import { Icon } from './icons/Glyph';
import { useUi } from './KitProvider';
import { Tap } from './Tap';
import { Txt } from './Txt';

type BarItemProps = { label: string; icon: string; focused: boolean; onPress: () => void };

type DrawIcon = (icon: string, color: string) => ReactNode;

/**
 * Lives at module level so that the default `drawIcon` is the same function on each render. A new
 * function per render would defeat the `memo` around `BarItem`.
 */
const drawGlyph: DrawIcon = (icon, color) => <Icon name={icon} size={20} color={color} />;

type Props = {
  /**
   * `key` is the React key and must be unique. `center` is taken by the spacer.
   */
  items: (BarItemProps & { key: string })[];
  /** The large button in the middle, 56 × 56 points. */
  center: ReactNode;
  /** Set this to draw icons that the kit does not have. */
  drawIcon?: DrawIcon;
  /**
   * Added to the 14 points below the bar: an inset of 34 gives a padding of 48.
   */
  bottomInset?: number;
};

/**
 * The gap lies under the button when as many tabs follow it as precede it, so four items fit this
 * value.
 */
const BEFORE_CENTER = 2;

/** The floating tab bar of a phone. Touches beside the bar reach the page behind it. */
export function FloatingTabBar({ items, center, drawIcon = drawGlyph, bottomInset = 0 }: Props) {
  const { color, radius, liftLg, border } = useUi();
  // The radius is at least 14: a card radius of 8 gives 12 + 2, and one of 20 gives 22.
  const barStyle = { backgroundColor: color.surface, borderRadius: Math.max(radius.card, 12) + 2 };
  // `key` is taken out before the spread, because React wants it passed on its own and does not
  // hand it to the component. A tab skips rendering as long as its `onPress` is also the same
  // function as before.
  const barItems = items.map(({ key, ...item }) => <BarItem key={key} {...item} drawIcon={drawIcon} />);
  // Four items become tab, tab, spacer, tab, tab. With two items or fewer there is no spacer. It
  // is 70 wide, which leaves 7 points on both sides of a 56-point button.
  if (items.length > BEFORE_CENTER) barItems.splice(BEFORE_CENTER, 0, <View key="center" style={styles.slot} />);
  return (
    <View style={[styles.wrap, { paddingBottom: 14 + bottomInset }]}>
      <View style={[styles.fade, gradient(`linear-gradient(${alpha(color.page, 0)}, ${color.page} 60%)`)]} />
      <View accessibilityRole="tablist" style={[styles.bar, barStyle, liftLg, border]}>
        {barItems}
      </View>
      <View style={styles.center}>{center}</View>
    </View>
  );
}

const BarItem = memo(function BarItem({ label, icon, focused, onPress, drawIcon }: BarItemProps & { drawIcon: DrawIcon }) {
  const { color, k } = useUi();
  // The style goes to the inner view and the handlers go to the `Tap`, so the animation does not
  // act on the touch area itself.
  const { style, ...pressHandlers } = usePressScale(0.88);
  const fg = focused ? color.accent : color.muted;
  return (
    <Tap
      accessibilityRole="tab"
      accessibilityLabel={label}
      accessibilityState={{ selected: focused }}
      onPress={onPress}
      {...pressHandlers}
      style={styles.item}
      pressedStyle={{}}
    >
      <Animated.View style={[styles.itemBody, style]}>
        <View style={styles.glyph}>{drawIcon(icon, fg)}</View>
        <Txt v="bodyBold" numberOfLines={1} maxFontSizeMultiplier={1.3} color={fg} style={[styles.label, { fontSize: k(10.5) }]}>
          {label}
        </Txt>
      </Animated.View>
    </Tap>
  );
});

/**
 * The numbers depend on each other. The top padding of 22 lets a 56-point button at `top: 0` rise
 * 22 points above the bar. The fade starts at 55, which is 22 plus half of the bar height of 66,
 * so it begins behind the middle of the bar.
 */
const styles = StyleSheet.create({
  wrap: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingHorizontal: 14,
    paddingTop: 22,
    pointerEvents: 'box-none',
  },
  // Hides the part of the page that would be visible between the bar and the bottom of the screen.
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, top: 55, pointerEvents: 'none' },
  bar: { flexDirection: 'row', alignItems: 'center', width: '100%', maxWidth: 480, height: 66, paddingHorizontal: 6 },
  slot: { width: 70 },
  // On Android, `elevation` puts the button on top. In a browser, `zIndex` does this.
  center: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    alignItems: 'center',
    elevation: 12,
    zIndex: 1,
    pointerEvents: 'box-none',
  },
  item: { flex: 1 },
  itemBody: { alignItems: 'center', justifyContent: 'center', paddingVertical: 6 },
  glyph: { height: 26, minWidth: 30, alignItems: 'center', justifyContent: 'center' },
  label: { lineHeight: 14, marginTop: 2 },
});
