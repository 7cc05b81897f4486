/*
 * Draws the placeholders for the details of a transaction and for the payment instructions. Both
 * stack cards made by `OpsCard` and fill them with blocks of fixed sizes, so nothing here depends
 * on loaded data.
 */
import type { ComponentProps } from 'react';
import { Surface } from '@/pos/styles/ops/components';
import { Block, cardLook, Lines, Pill, Row, Spread, Square, times } from '@/pos/styles/placeholders/bars';
import { Box, VStack } from '@/pos/ui/Box';

/**
 * `props` comes last, so a caller can override the look of the card or its padding of 4.
 */
const OpsCard = (props: ComponentProps<typeof Surface>) => <Surface {...cardLook()} p={4} {...props} />;

/**
 * `items` changes only the number of product rows in the second card. The four lines of the last
 * card and all other blocks are fixed.
 */
export const TransactionDetailSkeleton = ({ items = 3 }) => (
  <VStack px={{ base: 4, md: 6 }} py={4} space={4}>
    <OpsCard>
      <Spread>
        <Lines flex={1} of={['45% 20', '30% 14']} />
        <Pill w={84} h={28} />
      </Spread>
      <Row space={2} mt={4}>
        <Block flex={1} h={44} rounded="2xl" />
        <Block flex={1} h={44} rounded="2xl" />
      </Row>
    </OpsCard>
    <OpsCard>
      <Block w={90} h={20} mb={2} />
      {times(items, () => (
        <Row space={3} mt={3}>
          <Square side={56} rounded="xl" />
          <Lines flex={1} of={['60% 14', '30% 12']} />
          <Block w={64} h={16} />
        </Row>
      ))}
    </OpsCard>
    <OpsCard>
      <Block w={80} h={20} mb={3} />
      <Row space={3}>
        <Square side={40} rounded="2xl" />
        <Block w="40%" h={16} />
      </Row>
    </OpsCard>
    <OpsCard>
      <VStack space={3}>
        <Block w={90} h={20} />
        {times(4, () => (
          <Spread>
            <Block w="30%" h={14} />
            <Block w="22%" h={14} />
          </Spread>
        ))}
        <Block w="50%" h={24} style={{ alignSelf: 'flex-end' }} />
      </VStack>
    </OpsCard>
  </VStack>
);

/**
 * `withQr` decides the height of the middle card: a square of 220 or a bar of 48. A flag that does
 * not match the loaded page makes the content below jump.
 */
export const HowToPaySkeleton = ({ withQr = false }) => (
  <VStack p={4} pb={24} space={4}>
    <OpsCard>
      <Row space={3}>
        <Square side={44} rounded="xl" />
        <Lines flex={1} of={['50% 16', '30% 12']} />
      </Row>
    </OpsCard>
    <OpsCard>
      <Box alignItems="center">
        {withQr ? <Square side={220} rounded="xl" /> : <Block h={48} rounded="2xl" />}
        <Block w="60%" h={14} mt={3} />
      </Box>
    </OpsCard>
    <OpsCard>
      <Lines space={2.5} of={['90% 14', '78% 14', '66% 14', '54% 14']} />
    </OpsCard>
  </VStack>
);
