/*
 * Draws placeholders for lists of rows, grids of tables and the items of a bill. They share one
 * bordered tile and differ in what they put inside it.
 */
import type { ComponentProps } from 'react';
import { VStack } from '@/pos/ui/Box';
import { Surface } from '../ops/components';
import { boxLook, Lines, Pill, Row, Square, times, Wrap } from './bars';

type SurfaceProps = ComponentProps<typeof Surface>;

/**
 * The props come after the default look, so a caller can override parts of it.
 */
const Tile = (props: SurfaceProps) => <Surface level="tile" {...boxLook('white', '#E5E7EB', '2xl')} {...props} />;

/**
 * The first line of text varies between 55% and 84%: rows 0 to 3 get 55, 68, 81 and 64.
 */
export const ListRowsSkeleton = ({ count = 6, avatar = true, trailing = true }) => (
  <VStack space={3}>
    {times(count, (i) => (
      <Tile as={Row} px={4} py={3.5} space={3}>
        {avatar && <Square side={40} circle />}
        <Lines flex={1} of={[`${55 + ((13 * i) % 30)}% 14`, '35% 12']} />
        {trailing && <Pill w={56} h={28} />}
      </Tile>
    ))}
  </VStack>
);

export const TableGridSkeleton = ({ count = 8 }) => (
  <Wrap>
    {times(count, () => (
      <Tile w="48%" mb={3} p={4}>
        <Lines of={['50% 20', '70% 12', '40% 12']} />
      </Tile>
    ))}
  </Wrap>
);

export const BillItemsSkeleton = ({ count = 4 }) => (
  <VStack space={3}>
    {times(count, () => (
      <Tile as={Row} p={3} space={3}>
        <Lines flex={1} of={['60% 14', '30% 12']} />
        <Pill w={96} h={32} />
      </Tile>
    ))}
  </VStack>
);
