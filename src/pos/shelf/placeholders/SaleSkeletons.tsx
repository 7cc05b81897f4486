/*
 * Draws the placeholders for the order list, saved orders, the catalogue of an order, the cart and
 * a product's details. Each is built from bars, pills and squares with sizes written in place, and
 * props choose only the screen width, the number of repeated rows and optional parts. Cards come
 * from `PageCard`, `PlainCard` or `Surface`, so a change to `PlainCard` reaches the catalogue,
 * cart and product placeholders, but not the two lists of orders.
 */
import { Surface } from '@/pos/styles/ops/components';
import { Bar, Bars, boxLook, cardLook, columnWidth, Pill, Row, Spread, Square, times } from '@/pos/styles/placeholders/bars';
import { Header, Page, PageCard } from '@/pos/styles/placeholders/pageCards';
import { BW, C } from '@/pos/theme/mapping';
import { Box, type BoxProps, HStack, VStack } from '@/pos/ui/Box';

/**
 * `pad` is taken out of the props and becomes `p`, with 5 as the default. The remaining props are
 * spread last, so a caller's own value wins over the card's look.
 */
const PlainCard = ({ pad = 5, ...props }: BoxProps & { pad?: number }) => <VStack {...cardLook()} p={pad} {...props} />;

/**
 * `count` sets the number of order cards, while the three blocks in the header and the four pills
 * are fixed. On a phone the pills alone need 4 x 100 = 400, which can be wider than the screen, so
 * their row hides what does not fit instead of wrapping.
 */
export const OrdersSkeleton = ({ isMobile = true, count = 6 }) => (
  <Page>
    <PageCard>
      <Header isMobile={isMobile} space={4}>
        <Bars of={['148 32', '220 12']} />
        <HStack flexWrap="wrap">
          {times(3, () => (
            <Bar w={isMobile ? 92 : 112} h={48} rounded="2xl" mr={2} mb={2} />
          ))}
        </HStack>
      </Header>
    </PageCard>
    <HStack space={2} overflow="hidden">
      {times(4, () => (
        <Pill w={isMobile ? 100 : 128} h={40} />
      ))}
    </HStack>
    <Bar h={48} rounded="2xl" />
    <VStack space={3}>
      {times(count, () => (
        <PageCard pad={4}>
          <Spread mb={3}>
            <Bars flex={1} of={['32% 16', '26% 12']} />
            <Pill w={72} h={24} />
          </Spread>
          <Spread mb={3}>
            <Pill w={88} h={20} />
            <Bar w={72} h={12} />
          </Spread>
          <VStack space={2} mb={3}>
            {times(3, () => (
              <Row space={2}>
                <Bar w={24} h={12} />
                <Bar flex={1} h={12} />
              </Row>
            ))}
          </VStack>
          <Spread>
            <Bar w={92} h={12} />
            <Bar w={112} h={40} rounded="xl" />
          </Spread>
        </PageCard>
      ))}
    </VStack>
  </Page>
);

/**
 * `AddOrderCatalogSkeleton` uses this list without a `count` and therefore shows four cards.
 */
export const SavedOrderListSkeleton = ({ count = 4 }) => (
  <VStack space={3}>
    {times(count, () => (
      <Surface level="tile" {...boxLook('white', '#E2E8F0', '2xl')} p={4}>
        <Spread mb={3}>
          <Bars flex={1} of={['42% 16', '30% 12']} />
          <Pill w={58} h={24} />
        </Spread>
        <Row space={3}>
          <Square side={56} rounded="xl" />
          <Bars flex={1} of={['62% 16', '38% 12']} />
          <Pill w={18} h={20} />
        </Row>
      </Surface>
    ))}
  </VStack>
);

/**
 * The fragment makes the saved orders and the catalogue direct children of the caller's layout.
 * The catalogue takes the remaining height, and `minH={0}` lets it shrink below its content, which
 * is then cut off. `productColumns` affects only the width of a tile; the number of tiles is 6 on
 * a phone and 8 elsewhere, so it does not grow with the columns. The first pill is wider than the
 * other four because its index is 0.
 */
export const AddOrderCatalogSkeleton = ({ isMobile = true, productColumns = 2, savedOrderLoading = false }) => (
  <>
    {savedOrderLoading && <SavedOrderListSkeleton />}
    <Box flex={1} minH={0} overflow="hidden" bg={C('#EEF2F4')}>
      <VStack p={4} pb={2} space={4}>
        <PlainCard space={4}>
          <Header isMobile={isMobile}>
            <Bars of={['188 32', '220 12']} />
            <HStack space={2}>
              <Bar w={104} h={40} rounded="2xl" />
              <Bar w={104} h={40} rounded="2xl" />
            </HStack>
          </Header>
          <Bar h={48} rounded="2xl" />
        </PlainCard>
        <HStack space={2}>
          {times(5, (i) => (
            <Pill w={i ? 92 : 110} h={40} />
          ))}
        </HStack>
      </VStack>
      <HStack flexWrap="wrap" px={1}>
        {times(isMobile ? 6 : 8, () => (
          <Box w={columnWidth(productColumns)} px={1} pb={2}>
            <PlainCard pad={0} overflow="hidden">
              <Bar h={isMobile ? 118 : 132} rounded="none" />
              <VStack p={3.5} space={2}>
                <Bars of={['42% 12', '76% 16', '58% 12']} />
                <Spread>
                  <Bar w={66} h={16} />
                  <Square side={32} rounded="2xl" />
                </Spread>
              </VStack>
            </PlainCard>
          </Box>
        ))}
      </HStack>
    </Box>
  </>
);

/**
 * `count` applies to the product rows of the second card only. The cards above and below it keep
 * their bars, so a different count moves the last card but does not change it.
 */
export const CheckoutCartSkeleton = ({ count = 5 }) => (
  <VStack mx="3%" mt={3} mb={32} space={4}>
    <PlainCard pad={4} space={3}>
      <Spread>
        <Bar w={92} h={20} />
        <Row space={2}>
          <Pill w={54} h={32} />
          <Pill w={24} h={32} />
        </Row>
      </Spread>
      <Bars corner="2xl" space={3} of={['100% 48', '100% 80']} />
    </PlainCard>
    <PlainCard pad={4} space={3}>
      <Bar w={84} h={20} />
      {times(count, () => (
        <Row space={3}>
          <Square side={52} rounded="xl" />
          <Bars flex={1} of={['68% 16', '42% 12']} />
          <Pill w={54} h={32} />
        </Row>
      ))}
    </PlainCard>
    <PlainCard pad={4} space={3}>
      <Bar w={118} h={20} />
      <Bars corner="2xl" space={3} of={['100% 48', '100% 48', '100% 64']} />
    </PlainCard>
  </VStack>
);

/**
 * The band at the top spans the full width and has its own background and bottom border, while the
 * content below sits in padded cards. Off a phone, the picture grows from 220 to 300.
 */
export function ProductDetailSkeleton({ isMobile = true }) {
  // Shared by the top band and the content, so that their left and right edges stay in line.
  const px = isMobile ? 4 : 6;
  return (
    <Box flex={1} bg={C('#F5F7FA')}>
      <VStack bg={C('white')} px={px} py={isMobile ? 4 : 5} space={3} borderBottomWidth={BW(1)} borderColor={C('#EEF2F7', 'bd')}>
        <Bar w={132} h={32} />
        <Row space={2}>
          <Pill w={72} h={24} />
          <Bar w={88} h={16} />
        </Row>
      </VStack>
      <VStack px={px} py={4} space={4}>
        <Bar h={isMobile ? 220 : 300} rounded="3xl" />
        <PlainCard pad={4}>
          <Bars space={3} of={['72% 24', '94% 12', '82% 12', '68% 12']} />
        </PlainCard>
        <PlainCard pad={4} space={3}>
          <Bar w={104} h={20} />
          {times(4, () => (
            <Bar h={48} rounded="2xl" />
          ))}
        </PlainCard>
      </VStack>
    </Box>
  );
}
