/*
 * Draws the placeholders for products, categories, sellers and the starting till.
 * `ProductGridSkeleton` chooses one kind of card from the theme and the view, then repeats it in
 * columns; the search results and the startup screen reuse it with their own number of rows. The
 * outermost element of each loading area carries the progress role and a label of its own.
 */
import type { ReactNode } from 'react';
import { late } from '@/kit/late';
import { productCardMetrics } from '@/pos/theme/cardMetrics';
import { C, R } from '@/pos/theme/mapping';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { hasOrderStyles, rad, tap } from '@/pos/theme/readers';
import { CLASSIC } from '@/pos/theme/themes';
import { Box, HStack } from '@/pos/ui/Box';
import { AfterAMoment } from './AfterAMoment';
import { Block, cardLook, columnWidth, Pill, Row, Spread, Square, times } from './bars';

/** `viewMode` is "grid", "compact" or "list". `layout` is "desktop", "tablet" (the default) or "phone". */
type CardProps = { viewMode?: string; layout?: string; theme?: PosTheme };

function GridCardSkeleton({ viewMode, layout, theme = CLASSIC }: CardProps) {
  const { radius, imageHeight, bodyPadding } = productCardMetrics(viewMode, layout, theme);
  // Compact cards drop the wide pill, but an empty `Box` takes its place, so that `Spread` still
  // has two children and the button stays at the far end.
  const compact = viewMode === 'compact';
  return (
    <Box {...cardLook(radius)} overflow="hidden">
      <Block h={imageHeight} borderRadius={0} />
      <Box p={`${bodyPadding}px`}>
        <Spread>
          {compact ? <Box /> : <Pill w="42%" h={18} />}
          <Square side={compact ? 28 : 32} circle />
        </Spread>
        <Block w="82%" h={compact ? 11 : 14} mt={2} />
        <Block w="56%" h={compact ? 11 : 14} mt={1.5} />
        <Block w="40%" h={compact ? 12 : 15} mt={2} />
        <Block h={tap(theme, compact ? 36 : 44)} borderRadius={rad(theme, 'button', compact ? 12 : 16)} mt={2} />
      </Box>
    </Box>
  );
}

function ListCardSkeleton({ layout, theme = CLASSIC }: CardProps) {
  // The view is fixed to "list" here, whatever `viewMode` the caller passed. The picture's corners
  // are 4 less than the card's: a radius of 18 gives 14, and a radius of 3 gives 0 rather than a
  // negative number.
  const { radius, listImageSize } = productCardMetrics('list', layout, theme);
  return (
    <Row {...cardLook(radius)} p={2.5} overflow="hidden">
      <Square side={listImageSize} borderRadius={Math.max(0, radius - 4)} />
      <Box flex={1} mx={3}>
        <Pill w="34%" h={16} />
        <Block w="80%" h={14} mt={2} />
        <Block w="40%" h={15} mt={2} />
      </Box>
      <Square side={tap(theme, 48)} borderRadius={rad(theme, 'button', 16)} />
    </Row>
  );
}

/**
 * The themed card comes through a dynamic import, which keeps its module out of this module's
 * static imports.
 */
const ThemedCardSkeleton = late(async () => (await import('./ThemedSkeletons')).ThemedCardSkeleton);

const LOADING = { accessible: true, accessibilityRole: 'progressbar' } as const;

type GridProps = CardProps & {
  columns?: number;
  rows?: number;
  gap?: number;
  /** The placeholder for one product. Set this if the list has its own cards and margins. */
  cell?: ReactNode;
};

/**
 * `card` collects only the view, layout and theme, so the grid's own props do not reach the card.
 */
export function ProductGridSkeleton({ columns = 2, rows = 3, gap = 8, cell, ...card }: GridProps) {
  const list = card.viewMode === 'list';
  // The theme is tested before the view: a theme with order styles uses the themed card for lists
  // too, and that card receives `viewMode` to tell them apart.
  const Card = hasOrderStyles(card.theme) ? ThemedCardSkeleton : list ? ListCardSkeleton : GridCardSkeleton;
  // Each cell adds half the gap on both sides, so the grid takes that half off its margin: with a
  // gap of 8, 8 outside and 4 in the cell put the cards 12 from the edge. Zero columns still give
  // one cell per row.
  return (
    <HStack
      {...LOADING}
      accessibilityLabel="Loading products"
      flexWrap="wrap"
      pt={1}
      px={`${cell ? 0 : list ? 12 : 12 - gap / 2}px`}
    >
      {times(Math.max(1, columns) * rows, () => (
        <Box w={columnWidth(columns)} px={`${gap / 2}px`} pb={`${gap}px`}>
          {cell ?? <Card {...card} />}
        </Box>
      ))}
    </HStack>
  );
}

/**
 * `rows` stands after the spread, so a value from the caller has no effect.
 */
export const SearchResultsSkeleton = (props: GridProps) => <ProductGridSkeleton {...props} rows={1} />;

export const CategoryStripSkeleton = ({ tileWidth = 96, tileHeight = 112, radius = 18, count = 7 }) => (
  <HStack {...LOADING} accessibilityLabel="Loading categories" overflow="hidden">
    {times(count, () => (
      <Block w={tileWidth} h={tileHeight} borderRadius={radius} mr={2} />
    ))}
  </HStack>
);

/**
 * The widths repeat in threes: 84, 102, 120, then 84 again.
 */
export const SellerChipsSkeleton = ({ count = 4 }) => (
  <HStack {...LOADING} accessibilityLabel="Loading sellers" overflow="hidden">
    {times(count, (i) => (
      <Block w={84 + (i % 3) * 18} h={32} borderRadius={R(16)} mr={2} />
    ))}
  </HStack>
);

/** The placeholder while the till starts: a header, a search field and two rows of products. */
export const StartupSkeleton = () => (
  <Box {...LOADING} accessibilityLabel="Loading Korvanta POS" flex={1} w="full" px={4} pt={5} bg={C('#EEF2F4')}>
    <AfterAMoment>
      <Spread mb={5}>
        <Box>
          <Block w={96} h={12} />
          <Block w={180} h={24} mt={2} />
        </Box>
        <Block w={120} h={46} borderRadius={R(16)} />
      </Spread>
      <Block h={54} borderRadius={R(20)} mb={5} />
      <ProductGridSkeleton columns={3} rows={2} />
    </AfterAMoment>
  </Box>
);
