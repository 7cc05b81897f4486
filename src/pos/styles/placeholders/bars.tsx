import { Fragment, type ReactNode } from 'react';
import { BW, C } from '@/pos/theme/mapping';
import { type BoxProps, HStack, VStack } from '@/pos/ui/Box';
import { ThemedShimmer } from './Shimmer';
import type { ShimmerBox } from './shimmerBox';

/* The elements of placeholders. The sizes of bars are in points or percent. Margins and gaps are in units of four points. */

type Size = number | `${number}%`;
type BarProps = Omit<Parameters<typeof ThemedShimmer>[0], 'w' | 'h'> & { w?: Size; h: Size };

/** A placeholder bar. It is as wide as its parent, unless `w` is set. */
export const Block = ({ w, h, ...rest }: BarProps) => <ThemedShimmer width={w} height={h} {...rest} />;

/** A `Block` with rounder corners, for the placeholders of whole pages. */
export const Bar = (props: BarProps) => <Block rounded="lg" {...props} />;

export const Pill = (props: BarProps) => <Block rounded="full" {...props} />;

export const Square = ({ side, ...rest }: Omit<BarProps, 'w' | 'h'> & { side: number }) => <Block w={side} h={side} {...rest} />;

type LinesProps = BoxProps & { of: `${Size} ${number}`[]; corner?: ShimmerBox['rounded'] };

/** Placeholders for lines of text. `of` contains the width and height of each line: `of={['70% 16', '96 12']}`. */
export const Lines = ({ of, corner, ...box }: LinesProps) => (
  <VStack space={2} {...box}>
    {of.map((line, key) => {
      const [w, h] = line.split(' ');
      return <Block key={key} w={Number(w) || (w as Size)} h={Number(h)} rounded={corner} />;
    })}
  </VStack>
);

/** `Lines` with rounder corners, for the placeholders of whole pages. */
export const Bars = (props: LinesProps) => <Lines corner="lg" {...props} />;

export const Row = (props: BoxProps) => <HStack alignItems="center" {...props} />;

export const Spread = (props: BoxProps) => <Row justifyContent="space-between" {...props} />;

export const Wrap = (props: BoxProps) => <HStack flexWrap="wrap" justifyContent="space-between" {...props} />;

export const times = (count: number, draw: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => <Fragment key={index}>{draw(index)}</Fragment>);

export const columnWidth = (columns: number) => `${100 / Math.max(1, columns)}%` as const;

/** Returns the fill, border and corners of a box. Converts colours of the classic theme to the current theme. */
export const boxLook = (bg: string, borderColour: string, rounded: string | number, width = 1) => ({
  bg: C(bg),
  borderWidth: BW(width),
  borderColor: C(borderColour, 'bd'),
  rounded,
});

export const cardLook = (rounded: string | number = '3xl') => boxLook('#FCFCFB', '#DDE4EA', rounded);
