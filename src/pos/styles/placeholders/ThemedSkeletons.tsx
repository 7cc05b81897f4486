/*
 * Draws placeholders for product cards, checkout cards, cart rows, payment rows and the summary in
 * the shapes of a theme's order styles. The styles come from `drawnStyles`, and a component draws
 * nothing when it gets none. Sizes and corners are read from those styles and passed to the bar
 * elements, while `Shape` adds the box and its hard shadow.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useThemeLook } from '@/pos/theme/active';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { Box, VStack } from '@/pos/ui/Box';
import { withBoxShadow } from '@/pos/ui/boxShadow';
import { drawnStyles } from '../order/drawnStyles';
import { HardShadow } from '../order/HardShadow';
import { css, fill, ROW, radiusOf, type Style } from '../order/notation';
import { squareInPlaceOfBar, tileMetrics } from '../order/tileMetrics';
import { Block, Lines, Row, Spread, Square, times } from './bars';

/* This file imports large style tables, so load it through `late`. */

const Shape = ({ hard, style, gapAbove, children }: { hard: boolean; style: Style; gapAbove?: number; children?: ReactNode }) => (
  <HardShadow active={hard} radius={radiusOf(style)} style={{ marginTop: gapAbove }}>
    <View style={withBoxShadow(style)}>{children}</View>
  </HardShadow>
);

/**
 * Takes the theme as a prop, so a card can show a theme other than the active one. The other
 * placeholders here read the active theme through `useShapes`.
 */
export function ThemedCardSkeleton({ viewMode, layout, theme }: { viewMode?: string; layout?: string; theme?: PosTheme }) {
  const orderStyles = drawnStyles(theme);
  if (!orderStyles) return null;
  const { tile, hard } = orderStyles;
  const { imageMode, imageHeight, listImageSize } = tileMetrics(theme, viewMode, layout);
  const compact = viewMode === 'compact';
  // A tile in the shape of a price tag has no background colour, so use the colour of its shape.
  const card = css(tile.card, tile.hueFill && fill(orderStyles.colors.surface), tile.shape && fill(tile.shape.fill));
  // Compact tiles draw a square button even if the theme has a bar, so a bar needs a substitute
  // side from its variant. Compact then takes off 4 points: a side of 34 becomes 30.
  const addSide = tile.addKind === 'square' ? Number(tile.add.width) : squareInPlaceOfBar(tile.variant);
  const addButton = <Square side={addSide - (compact ? 4 : 0)} borderRadius={radiusOf(tile.add)} />;

  // A list tile is one row of image, text lines and button. The image is left out when its size is
  // 0. Its corners are 2 points smaller than the card's but not below 0, so a card radius of 12
  // gives 10 and a radius of 1 gives 0.
  if (viewMode === 'list')
    return (
      <Shape hard={hard} style={css(card, ROW, { p: 10 })}>
        {listImageSize > 0 && <Square side={listImageSize} borderRadius={Math.max(0, radiusOf(card) - 2)} />}
        <Lines flex={1} mx={3} of={['30% 10', '80% 14', '40% 15']} />
        {addButton}
      </Shape>
    );
  const thumb = imageHeight > 0 && (
    <Row justifyContent="flex-end">
      <Square side={imageHeight} borderRadius={radiusOf(tile.image)} />
    </Row>
  );
  // A square button shares the last row with the price bar. Otherwise the price stands alone and a
  // bar as high as the theme's button fills the width below it.
  return (
    <Shape hard={hard} style={card}>
      {imageMode === 'thumb' ? thumb : <Block h={imageHeight} borderRadius={radiusOf(tile.image)} />}
      <View style={tile.body}>
        {!compact && <Block w="40%" h={10} />}
        <Block w="82%" h={compact ? 11 : 13} mt={2} />
        <Block w="56%" h={compact ? 11 : 13} mt={1.5} />
        {compact || tile.addKind === 'square' ? (
          <Spread w="full" mt={2.5} alignItems="flex-end">
            <Block w="42%" h={16} />
            {addButton}
          </Spread>
        ) : (
          <>
            <Block w="40%" h={16} mt={2} />
            <Block h={Number(tile.add.height)} borderRadius={radiusOf(tile.add)} mt={2.5} />
          </>
        )}
      </View>
    </Shape>
  );
}

/** Returns the theme's order styles in the default colour instead of the shop's colour. */
const useShapes = () => drawnStyles(useThemeLook(({ theme }) => theme));

/**
 * The children are drawn inside the card, so they disappear with it when the theme has no order
 * styles.
 */
export function CheckoutCard({ children }: { children?: ReactNode }) {
  const orderStyles = useShapes();
  return (
    orderStyles && (
      <Shape hard={orderStyles.hard} style={orderStyles.section.card}>
        {children}
      </Shape>
    )
  );
}

export function CartRowSkeleton() {
  const orderStyles = useShapes();
  if (!orderStyles) return null;
  const { box, flush, thumb, thumbStyle, note, hard } = orderStyles.cartRow;
  const { size, button } = orderStyles.stepper;
  // The gap above adds two parts: 12 points unless rows are flush, and 6 more for a hard shadow,
  // so a separate row with a hard shadow gets 18. The stepper bar is as wide as two buttons plus
  // 32 points: a size of 26 gives 84.
  return (
    <Shape hard={hard} style={box} gapAbove={(flush ? 0 : 12) + (hard ? 6 : 0)}>
      <Row space={3}>
        {thumb ? <Square side={thumb} borderRadius={radiusOf(thumbStyle)} /> : <Block w={24} h={16} />}
        <Lines flex={1} of={['70% 16', '40% 12']} />
        <Block w={2 * size + 32} h={size} borderRadius={radiusOf(button)} />
      </Row>
      <Block h={Number(note.height)} borderRadius={radiusOf(note)} mt={3} />
    </Shape>
  );
}

/**
 * The same children are repeated in each of the `count` tiles. `times` supplies the keys.
 */
export function PaymentRows({ count, children }: { count: number; children: ReactNode }) {
  const orderStyles = useShapes();
  if (!orderStyles) return null;
  return (
    <VStack space={orderStyles.mono ? 2 : 3}>
      {times(count, () => (
        <View style={withBoxShadow(css(orderStyles.select.tile, ROW, { gap: 12 }))}>{children}</View>
      ))}
    </VStack>
  );
}

export function SummarySkeleton() {
  const orderStyles = useShapes();
  if (!orderStyles) return null;
  // In the line sizes, a bare number such as `120` becomes points, while `100%` stays a share of
  // the width.
  return (
    <Shape hard={orderStyles.hard} style={css(orderStyles.summary.box, { gap: 12 })}>
      <Lines space={3} of={['120 20', '100% 14', '100% 14']} />
      <Box alignItems="flex-end">
        <Block w="60%" h={24} />
      </Box>
    </Shape>
  );
}
