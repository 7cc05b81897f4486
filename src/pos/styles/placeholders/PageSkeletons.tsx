/*
 * Draws whole-page placeholders for the home, customers, products, notifications and tables
 * screens. Each exported component fills one `Page` with cards, bars, pills and squares, and takes
 * what varies from its props alone, without reading any data. `viewMode` or `activeTab` picks the
 * arrangement, `isMobile` adjusts widths and heights, and `count` sets how many items are
 * repeated. A mode that is not recognised ends in the last branch: the list for customers, cards
 * with the picture on top for products, and the grid of tables for the tables screen.
 */
import { Box, Center, HStack, VStack } from '@/pos/ui/Box';
import { Bar, Bars, columnWidth, Pill, Row, Spread, Square, times, Wrap } from './bars';
import { Header, insetLook, Page, PageCard } from './pageCards';

/**
 * Heights of the bars in the home page's chart, as shares of the row that holds them, so that row
 * needs a height of its own. Each value also serves as the React key of its bar and must therefore
 * occur only once. The bars share the width equally, so another entry makes all of them narrower.
 */
const CHART = ['24%', '42%', '58%', '34%', '74%', '48%', '64%', '40%'] as const;

/** `cardWidth` is the width of the four tiles at the bottom. */
export const HomePosSkeleton = ({ cardWidth = '48.5%', isMobile = true }) => (
  <Page px={5} pb={4} space={5}>
    <PageCard>
      <Spread>
        <Bars flex={1} pr={4} space={3} of={['96 12', isMobile ? '72% 32' : '48% 32', '88% 12']} />
        <Square side={58} rounded="2xl" />
      </Spread>
    </PageCard>
    <HStack space={3}>
      {times(2, () => (
        <PageCard flex={1} pad={4}>
          <Bars space={3} of={['64 12', '78 20']} />
        </PageCard>
      ))}
    </HStack>
    <PageCard py={4}>
      <Spread>
        <Bars flex={1} pr={3} of={['148 20', '72% 12']} />
        <Square side={48} rounded="2xl" />
      </Spread>
      <HStack space={2} mt={4}>
        {times(3, () => (
          <Bars {...insetLook()} p={3} of={['70% 12', '58% 16']} />
        ))}
      </HStack>
    </PageCard>
    <Bars of={['138 28', '210 12']} />
    <PageCard>
      <Bar w={220} h={20} />
      <Spread my={3}>
        {times(3, () => (
          <Bars of={['58 12', '78 20']} />
        ))}
      </Spread>
      <HStack h={16} space={1} alignItems="flex-end">
        {CHART.map((height) => (
          <Bar key={height} h={height} flex={1} />
        ))}
      </HStack>
    </PageCard>
    <Wrap>
      {times(4, () => (
        <PageCard w={cardWidth} mb={3} alignItems="center">
          <Square side={80} rounded="3xl" />
          <Bar w="72%" h={16} my={4} />
          <Bar w="58%" h={12} />
        </PageCard>
      ))}
    </Wrap>
  </Page>
);

/**
 * The header and the body rows of the customer table both use these three bars, so a width changed
 * here changes in both and the columns stay aligned. The index is the key because 170 occurs
 * twice, and it is stable because the list never changes. The fourth column is not included: the
 * header shows a bar there, the rows a centred square.
 */
const CustomerColumns = () => [170, 260, 170].map((width, key) => <Bar key={key} w={width} h={12} />);

/** `viewMode` is "thumbnail", "table" or "list". */
export const CustomersSkeleton = ({ isMobile = true, viewMode = 'list', count = 6 }) => (
  <Page flex={1} pb={4} space={2}>
    {viewMode === 'thumbnail' ? (
      <Wrap>
        {times(count, () => (
          <PageCard w={isMobile ? '48.5%' : '32%'} mb={3} pad={4} alignItems="center">
            <Pill w={48} h={48} mb={3} />
            <Bars w="full" space={3} alignItems="center" of={['70% 16', '82% 12', '54% 12']} />
          </PageCard>
        ))}
      </Wrap>
    ) : viewMode === 'table' ? (
      <PageCard pad={2}>
        <VStack space={2} overflow="hidden">
          <Row px={4} py={3} space={4}>
            <CustomerColumns />
            <Bar w={80} h={12} />
          </Row>
          {times(count, () => (
            <Row px={4} py={3} space={4}>
              <CustomerColumns />
              <Center w={20}>
                <Square side={28} rounded="xl" />
              </Center>
            </Row>
          ))}
        </VStack>
      </PageCard>
    ) : (
      times(count, () => (
        <PageCard pad={4}>
          <Row space={3}>
            <Pill w={40} h={40} />
            <Bars flex={1} of={['46% 16', '62% 12']} />
            <Square side={32} rounded="xl" />
          </Row>
          <Bars mt={3} space={1.5} of={['54 12', '32% 16']} />
        </PageCard>
      ))
    )}
  </Page>
);

/**
 * The header stands outside the repetition, so `count` is the number of product rows alone. In a
 * row, the picture keeps its width of 64 and the other four bars divide what is left by weight.
 * The weights add up to 8.5, so 850 points, gaps aside, would split into 320, 250, 180 and 100.
 * They are also the keys, so no two may be equal.
 */
const ProductsTable = ({ count }: { count: number }) => (
  <PageCard pad={2}>
    <Row px={4} py={3} space={3}>
      {times(5, () => (
        <Bar flex={1} h={12} />
      ))}
    </Row>
    {times(count, () => (
      <Row px={4} py={3} mt={2} space={3}>
        <Bar w={64} h={46} rounded="xl" />
        {[3.2, 2.5, 1.8, 1].map((weight) => (
          <Bar key={weight} flex={weight} h={12} />
        ))}
      </Row>
    ))}
  </PageCard>
);

/**
 * Serves every view except the table. The card has no padding, so the picture bar reaches its
 * edges and is clipped there, and the text block brings its own padding. In "detail" the picture
 * stands beside the text, 108 or 132 wide, and this is the only place where `isMobile` matters. In
 * the other views it lies on top, 92 high for "compact" and 126 otherwise. `ProductsSkeleton` sets
 * the outer width and puts detail cards in a single column, whatever `columns` says.
 */
const ProductCard = ({ isMobile, viewMode }: { isMobile: boolean; viewMode: string }) => (
  <PageCard pad={0} overflow="hidden">
    {viewMode === 'detail' ? (
      <HStack>
        <Bar w={isMobile ? 108 : 132} h={128} rounded="none" />
        <Bars flex={1} p={3.5} of={['68% 16', '42% 12', '86% 12', '58% 12']} />
      </HStack>
    ) : (
      <>
        <Bar h={viewMode === 'compact' ? 92 : 126} rounded="none" />
        <VStack p={3.5} space={2}>
          <Bars of={['72% 16', '46% 12']} />
          <Spread>
            <Bar w={58} h={16} />
            <Bar w={24} h={12} />
          </Spread>
        </VStack>
      </>
    )}
  </PageCard>
);

/** `viewMode` is "grid", "compact", "detail" or "table". */
export const ProductsSkeleton = ({ isMobile = true, columns = 2, viewMode = 'grid', count = 8 }) => (
  <Page>
    <HStack flexWrap="wrap" space={2}>
      {times(5, (i) => (
        <Pill w={i ? 108 : 122} h={36} />
      ))}
    </HStack>
    <Wrap alignItems="center">
      <HStack flexWrap="wrap" flexShrink={1} space={2} mb={2}>
        {times(4, () => (
          <Bar w={96} h={36} rounded="2xl" />
        ))}
      </HStack>
      <HStack space={2} mb={2}>
        {times(4, () => (
          <Square side={38} rounded="2xl" />
        ))}
      </HStack>
    </Wrap>
    {viewMode === 'table' ? (
      <ProductsTable count={count} />
    ) : (
      <HStack flexWrap="wrap">
        {times(count, () => (
          <Box w={columnWidth(viewMode === 'detail' ? 1 : columns)} px={viewMode === 'compact' ? 0.5 : 1} pb={3}>
            <ProductCard isMobile={isMobile} viewMode={viewMode} />
          </Box>
        ))}
      </HStack>
    )}
  </Page>
);

/** This placeholder and `FnbTablesSkeleton` have no side margins, because their screens already have side margins. */
export const NotificationsSkeleton = ({ count = 7 }) => (
  <Page px={0} space={3}>
    {times(count, () => (
      <PageCard pad={4}>
        <Spread mb={2}>
          <Bar w="58%" h={16} />
          <Pill w={42} h={20} />
        </Spread>
        <Bars of={['92% 12', '76% 12']} />
        <Bar w={96} h={12} mt={3} />
      </PageCard>
    ))}
  </Page>
);

/** `activeTab` is "tables", "map" or "qr". */
export const FnbTablesSkeleton = ({ isMobile = true, activeTab = 'tables' }) => (
  <Page px={0}>
    <PageCard>
      <Header isMobile={isMobile}>
        <Bars of={['160 32', '240 12']} />
        <HStack space={2}>
          <Bar w={108} h={40} rounded="2xl" />
          <Bar w={108} h={40} rounded="2xl" />
        </HStack>
      </Header>
      <HStack space={3} my={4}>
        {times(3, () => (
          <Bars {...insetLook()} p={4} of={['64% 12', '42% 20']} />
        ))}
      </HStack>
      <Bar h={48} rounded="2xl" />
    </PageCard>
    {activeTab === 'map' ? (
      <PageCard pad={4}>
        <Bar h={isMobile ? 420 : 560} rounded="2xl" />
      </PageCard>
    ) : (
      <Wrap>
        {times(isMobile ? 6 : 8, () => (
          <PageCard w={isMobile ? '48.5%' : '24%'} mb={3} pad={4}>
            <Spread>
              <Bar w="36%" h={16} />
              <Pill w={48} h={20} />
            </Spread>
            <Center py={6}>
              <Pill w={72} h={72} />
            </Center>
            <Bars space={3} of={['58% 12', '76% 12']} />
            <Bar h={40} rounded="xl" mt={3} />
          </PageCard>
        ))}
      </Wrap>
    )}
  </Page>
);
