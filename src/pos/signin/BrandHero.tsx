/*
 * Draws the decorative half of the sign-in page: stripes at the back, then the logo row, the
 * greeting and, on wide screens, three selling points. It keeps no state; `wide` and `brief`
 * decide how much text appears, and `style` lets the page set size and padding. The colours come
 * from the theme, with the text colour reused at low opacity for the stripes and icon boxes.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { alpha } from '@/lib/look/colour';

/**
 * The icon name is also the React key of its row, so two points must not share an icon.
 */
const POINTS = [
  { icon: 'zap', label: 'Fast checkout on any device' },
  { icon: 'printer', label: 'Bluetooth receipt printing' },
  { icon: 'lock', label: 'Staff PIN switch on shared tills' },
];

type Props = {
  wide: boolean;
  /** Shows less text, so that the keypad has more space. */
  brief?: boolean;
  /**
   * Applied last on the outer view, so it can override the layout and even the background colour
   * set here.
   */
  style?: StyleProp<ViewStyle>;
};

/** The coloured area with the greeting, beside or above the sign-in card. */
export function BrandHero({ wide, brief, style }: Props) {
  const { color, radius } = useUi();
  const textColor = color.onPrimary;
  // The logo and the points share this box style, so their texts start at the same distance from
  // the left. The fill is the text colour at 0.16 opacity, which lets the primary colour show
  // through.
  const iconBox = [styles.well, { backgroundColor: alpha(textColor, 0.16), borderRadius: radius.icon }];
  return (
    <View style={[styles.hero, { backgroundColor: color.primary }, style]}>
      <HeroStripes color={alpha(textColor, 0.06)} />
      <View style={styles.row}>
        <View style={iconBox}>
          <Image
            source={require('../../../assets/images/korvanta-icon.png')}
            resizeMode="contain"
            tintColor={textColor}
            style={styles.mark}
          />
        </View>
        <View>
          <Image
            source={require('../../../assets/images/korvanta-wordmark.png')}
            resizeMode="contain"
            tintColor={textColor}
            style={styles.wordmark}
          />
          <Txt v="label" color={textColor} style={styles.caption}>
            POINT OF SALE
          </Txt>
        </View>
      </View>
      <View style={styles.greeting}>
        <Txt v={wide ? 'display' : 'title'} color={textColor}>
          Welcome back
        </Txt>
        {!brief && <Txt color={textColor}>Sign in to open your register and start selling.</Txt>}
      </View>
      {wide &&
        POINTS.map(({ icon, label }) => (
          <View key={icon} style={styles.row}>
            <View style={iconBox}>
              <Icon name={icon} size={18} color={textColor} />
            </View>
            <Txt v="bodyBold" color={textColor} style={styles.point}>
              {label}
            </Txt>
          </View>
        ))}
    </View>
  );
}

/**
 * The stripes are rendered before the content, so they lie behind it. Each offset is also the key,
 * so the offsets must differ. Before the rotation, the first stripe at -10 has 10 of its 36 units
 * beyond the right edge.
 */
const HeroStripes = ({ color }: { color: string }) =>
  [-10, 70, 150].map((right) => <View key={right} style={[styles.stripe, { right, backgroundColor: color }]} />);

/**
 * With `top` and `bottom` at -50%, a stripe is twice as high as the area: 800 for a height of 400.
 * That keeps its slanted ends out of sight, and `overflow: 'hidden'` on `hero` cuts off the rest.
 */
const styles = StyleSheet.create({
  hero: { overflow: 'hidden', justifyContent: 'center', gap: 12 },
  stripe: { position: 'absolute', top: '-50%', bottom: '-50%', width: 36, transform: [{ rotate: '24deg' }] },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  well: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  mark: { width: 26, height: 26 },
  // Moves the logo to the left, because its picture file has an empty margin.
  wordmark: { width: 96, height: 22, marginLeft: -4 },
  caption: { letterSpacing: 1.6, marginTop: 2 },
  greeting: { gap: 4, marginVertical: 4 },
  point: { flex: 1 },
});
