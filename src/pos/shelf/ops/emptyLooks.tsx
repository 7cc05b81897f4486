/*
 * Holds the look of an empty list's placeholder for each theme recipe: a frame, a picture that is
 * already a finished node, a box for the texts, and the styles of message and hint. An entry is a
 * function of the theme's colours and an icon name, so its picture is built only when that recipe
 * is asked for. All entries but `mono` and `table` go through `centred` or `beside`, which settle
 * the alignment of frame and texts together.
 */
import type { ReactNode } from 'react';
import type { TextStyle, ViewStyle } from 'react-native';
import { bestOn, legibleOn, shiftHue } from '@/lib/look/colour';
import { GradientFill } from '@/pos/kit/GradientFill';
import { OutlinedIcon } from '@/pos/kit/OutlinedIcon';
import { accentText } from '@/pos/styles/ops/accentText';
import { type ByRecipe, box } from '@/pos/styles/ops/recipes';
import { glowOf, hardShadow, liftOf } from '@/pos/styles/shadows';
import { BLACK, FIELD_LINE, GLASS_EDGE, pastelFill, softLineOf, tableOf, tinted, WHITE, washFill } from '@/pos/styles/themeSets';
import { F } from '@/pos/theme/mapping';
import { shadowRecord } from '@/pos/theme/shadowRecord';
import { Box, type BoxProps, Center, HStack } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';

type EmptyLook = {
  frame: BoxProps;
  picture: ReactNode;
  /** The props of the box around the two texts. */
  texts: BoxProps;
  message: TextStyle;
  hint: TextStyle;
};

/**
 * The vertical padding comes first, then the horizontal one, then the outer margin: `spacing(44,
 * 24, 12)` gives `py: '44px'`, `px: '24px'` and `my: '12px'`. The margin has no horizontal part.
 */
const spacing = (y: number, x: number, margin: number) => ({ py: `${y}px`, px: `${x}px`, my: `${margin}px` });
/**
 * `more` is spread last, so it can also replace the size or the margin.
 */
const textStyle = (fontSize: number, marginTop = 0, more?: TextStyle): TextStyle => ({ fontSize, marginTop, ...more });

/**
 * `alignItems` centres the picture and the text box, while `textAlign` is still needed for the
 * lines inside a message that wraps. Both are set after the spread, so a recipe can't undo them
 * through its arguments.
 */
const centred = (frame: BoxProps, picture: ReactNode, message: TextStyle, hint: TextStyle): EmptyLook => ({
  frame: { ...frame, alignItems: 'center' },
  picture,
  texts: {},
  message: { ...message, textAlign: 'center' },
  hint: { ...hint, textAlign: 'center' },
});

/**
 * `flex: 1` gives the texts the width that the picture leaves free, so a long message wraps inside
 * the row.
 */
const beside = (frame: BoxProps, picture: ReactNode, message: TextStyle, hint: TextStyle): EmptyLook => ({
  frame: { ...frame, flexDirection: 'row', alignItems: 'center' },
  picture,
  texts: { flex: 1 },
  message,
  hint,
});

const glyph = (name: string, size: number, color: string) => <OutlinedIcon name={name} size={size} color={color} />;

/**
 * `look` is spread after the size, so a width or height in it would replace `side`.
 */
const iconBox = (side: number, look: BoxProps, children: ReactNode) => (
  <Center w={`${side}px`} h={`${side}px`} {...look}>
    {children}
  </Center>
);

/**
 * Places for the ornaments around the picture of `bubble`. Each has a negative offset, so it
 * sticks out of its parent box. The font sizes must stay different from each other, because they
 * serve as React keys.
 */
const SPARKS: (ViewStyle & TextStyle)[] = [
  { top: -4, right: -2, fontSize: 18 },
  { bottom: 2, left: -6, fontSize: 12 },
  { top: 10, left: -12, fontSize: 9, opacity: 0.7 },
];

/**
 * The second type argument is the extra value handed to a recipe, here the icon name. `mono`,
 * `block`, `paper` and `table` draw a picture of their own and ignore it.
 */
export const EMPTY_LOOKS: ByRecipe<EmptyLook, string> = {
  compact: ({ surface, textMuted }, icon) =>
    beside(
      { ...box(surface, 4, 1, FIELD_LINE), borderStyle: 'dashed', ...spacing(12, 12, 8), space: 2.5 },
      glyph(icon, 18, textMuted),
      textStyle(F(13)),
      textStyle(F(12)),
    ),
  touch: ({ colour, surface }, icon) =>
    centred(
      { ...box(tinted(colour, 0.06), 28), ...spacing(44, 24, 12) },
      iconBox(80, { ...box(surface, 40), style: shadowRecord(BLACK, [0, 6], 0.08, 18, 0) }, glyph(icon, 36, colour)),
      textStyle(F(18), 16),
      textStyle(F(14), 4),
    ),
  midnight: ({ surface, border, faint }, icon) =>
    centred(
      { ...box(surface, 12, 1, border), ...spacing(40, 20, 10) },
      glyph(icon, 34, faint),
      textStyle(15, 12),
      textStyle(13, 4),
    ),
  // Written out instead of using `centred`, so it asks for no alignment. With no horizontal
  // padding either, the texts line up with the ends of the two rules above and below.
  mono: () => ({
    frame: { borderTopWidth: 2, borderBottomWidth: 1, borderColor: BLACK, ...spacing(28, 0, 10) },
    picture: <Text style={{ fontFamily: 'Lato-Bold', fontSize: 34, lineHeight: 38, color: BLACK }}>0</Text>,
    texts: {},
    message: textStyle(13, 6, { color: BLACK, textTransform: 'uppercase', letterSpacing: 1.5 }),
    hint: textStyle(13, 4),
  }),
  neo: ({ colour, onColour }, icon) =>
    centred(
      { ...box(WHITE, 6, 2, BLACK), ...spacing(36, 20, 12), style: hardShadow(4) },
      iconBox(60, box(colour, 6, 2, BLACK), glyph(icon, 28, onColour)),
      textStyle(17, 14, { color: BLACK }),
      textStyle(13, 4),
    ),
  ink: ({ selection }, icon) =>
    beside(
      { ...box(WHITE, 8, 2, BLACK), ...spacing(20, 18, 12), space: 4 },
      iconBox(64, box(selection.fill, 8, 2, BLACK), glyph(icon, 32, BLACK)),
      textStyle(F(17), 0, { color: BLACK }),
      textStyle(F(13), 4, { fontFamily: 'Lato-Bold' }),
    ),
  // Shows up to four colours of the palette: a palette of six gives the first four squares, and a
  // theme without one gives a single square in its main colour. The hue is the React key, so the
  // first four colours have to differ.
  block: ({ theme, colour, surface }) =>
    centred(
      { ...box(surface, 12), ...spacing(36, 20, 12) },
      <HStack space={1.5}>
        {(theme.palette ?? [colour]).slice(0, 4).map((hue) => (
          <Box key={hue} w="22px" h="22px" {...box(hue, 6)} />
        ))}
      </HStack>,
      textStyle(F(17), 14),
      textStyle(F(13), 4),
    ),
  // Without a gradient both ends get the same colour, so the disc looks flat. The icon colour is
  // picked against both ends, since the icon lies across the whole blend. It is placed after the
  // fill because later siblings are painted over earlier ones, and `overflow` clips the fill to
  // the circle (72px wide, radius 36).
  glass: ({ theme, colour, surface }, icon) => {
    const endColour = theme.gradient ? shiftHue(colour, theme.gradient.shift) : colour;
    return centred(
      { ...box(theme.glass?.fill ?? surface, 24, 1, GLASS_EDGE), ...spacing(40, 24, 12), style: glowOf(theme, colour, 0.6) },
      <Center w="72px" h="72px" rounded={36} overflow="hidden">
        <GradientFill from={colour} to={endColour} radius={36} />
        <Box>{glyph(icon, 32, bestOn([colour, endColour]))}</Box>
      </Center>,
      textStyle(F(17), 16),
      textStyle(F(13), 4),
    );
  },
  // `texts` must follow the spread, because `centred` returns an empty one that would otherwise
  // win. The full width makes the dashed lines run across the frame; a centred box would shrink to
  // the width of its text.
  paper: ({ paper }) => ({
    ...centred(
      { bg: paper.fill, ...spacing(22, 20, 0) },
      glyph('receipt', 30, paper.rule),
      textStyle(F(13), 0, { color: paper.rule, textTransform: 'uppercase', letterSpacing: 1.5 }),
      textStyle(F(12), 6),
    ),
    texts: { w: 'full', mt: 3, py: 2.5, borderTopWidth: 1, borderBottomWidth: 1, borderStyle: 'dashed', borderColor: paper.rule },
  }),
  // The outer box of 84px leaves 6px on each side of the 72px disc, and it is the box that the
  // ornaments are positioned against. The hint gets a colour worked out against the pastel fill,
  // because the muted colour of the theme is not chosen for that background.
  bubble: ({ theme, colour, textMuted }, icon) =>
    centred(
      { ...box(pastelFill(theme, colour), 32, 2, softLineOf(colour)), ...spacing(40, 24, 12) },
      <Center w="84px" h="84px">
        {iconBox(72, { ...box(WHITE, 36), style: glowOf(theme, colour, 0.5) }, glyph(icon, 32, accentText(theme, colour)))}
        {SPARKS.map((place) => (
          <Text key={place.fontSize} style={[{ position: 'absolute', fontFamily: 'Lato-Bold', color: colour }, place]}>
            {theme.ornament ?? '✦'}
          </Text>
        ))}
      </Center>,
      textStyle(F(17), 14),
      textStyle(F(13), 4, { color: legibleOn([pastelFill(theme, colour)], textMuted, false) }),
    ),
  calm: ({ theme, colour }, icon) =>
    centred(
      { ...box(WHITE, 24), ...spacing(40, 24, 12), style: liftOf(theme, 0.8) },
      iconBox(72, box(washFill(theme, colour), 36), glyph(icon, 32, accentText(theme, colour))),
      textStyle(F(16), 14),
      textStyle(F(13), 4),
    ),
  // The picture is a strip like a table header that has to touch the edges of the frame. The frame
  // therefore has no padding, the texts carry it instead, and `overflow` cuts the strip at the
  // rounded corners.
  table: ({ theme, border, textMuted }) => ({
    frame: { ...box(WHITE, 8, 1, border), my: 2.5, overflow: 'hidden' },
    picture: (
      <HStack h="30px" px={3} space={2} alignItems="center" bg={tableOf(theme).head} borderBottomWidth={1} borderColor={border}>
        {glyph('table-search', 15, textMuted)}
        <Text style={{ fontFamily: 'Lato-Bold', fontSize: F(10.5), letterSpacing: 0.6, color: textMuted }}>0</Text>
      </HStack>
    ),
    texts: spacing(18, 14, 0),
    message: textStyle(F(13.5)),
    hint: textStyle(F(12.5), 2),
  }),
  desk: ({ theme, border, borderStrong, textMuted }, icon) =>
    centred(
      { ...box(WHITE, 8, 1, borderStrong), borderStyle: 'dashed', ...spacing(30, 20, 10) },
      iconBox(40, { ...box(WHITE, 8, 1, border), style: liftOf(theme, 0.5) }, glyph(icon, 20, textMuted)),
      textStyle(F(13.5), 10),
      textStyle(F(12), 2),
    ),
};
