import { Fragment, type ReactNode } from 'react';
import { BW, C } from '@/pos/theme/mapping';
import { type BoxProps, HStack, VStack } from '@/pos/ui/Box';
import { ThemedShimmer } from './Shimmer';
import type { ShimmerBox } from './shimmerBox';

/* What placeholders are put together from. The sizes of bars are points; margins and gaps count units of four. */

type Size = number | `${number}%`;
type BarProps = Omit<Parameters<typeof ThemedShimmer>[0], 'w' | 'h'> & { w?: Size; h: Size };

/** As wide as its parent unless it says otherwise. */
export const Block = ({ w, h, ...rest }: BarProps) => <ThemedShimmer width={w} height={h} {...rest} />;

/** The rounder block of whole pages. */
export const Bar = (props: BarProps) => <Block rounded="lg" {...props} />;

export const Pill = (props: BarProps) => <Block rounded="full" {...props} />;

export const Square = ({ side, ...rest }: Omit<BarProps, 'w' | 'h'> & { side: number }) => <Block w={side} h={side} {...rest} />;

type LinesProps = BoxProps & { of: `${Size} ${number}`[]; corner?: ShimmerBox['rounded'] };

/** Lines of text under each other, each by its width and its height: `of={['70% 16', '96 12']}`. */
export const Lines = ({ of, corner, ...box }: LinesProps) => (
  <VStack space={2} {...box}>
    {of.map((line, key) => {
      const [w, h] = line.split(' ');
      return <Block key={key} w={Number(w) || (w as Size)} h={Number(h)} rounded={corner} />;
    })}
  </VStack>
);

/** The same in the bars of whole pages. */
export const Bars = (props: LinesProps) => <Lines corner="lg" {...props} />;

export const Row = (props: BoxProps) => <HStack alignItems="center" {...props} />;

/** A row with its ends apart. */
export const Spread = (props: BoxProps) => <Row justifyContent="space-between" {...props} />;

export const Wrap = (props: BoxProps) => <HStack flexWrap="wrap" justifyContent="space-between" {...props} />;

export const times = (count: number, draw: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => <Fragment key={index}>{draw(index)}</Fragment>);

/** The width of one of so many columns. */
export const shareOf = (columns: number) => `${100 / Math.max(1, columns)}%` as const;

/** The fill and the line of a box in the classic look, as the theme maps them. */
export const framed = (bg: string, line: string, rounded: string | number, width = 1) => ({
  bg: C(bg),
  borderWidth: BW(width),
  borderColor: C(line, 'bd'),
  rounded,
});

export const cardLook = (rounded: string | number = '3xl') => framed('#FCFCFB', '#DDE4EA', rounded);
