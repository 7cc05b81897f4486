/*
 * Draws the checkout placeholders, with a classic and a themed version of each building block.
 * `skeletonByTheme` joins the two versions into one component that chooses between them when it
 * renders. The payment list and the whole panel are put together from these joined components, so
 * they need no theme check of their own.
 */
import type { ComponentType, ReactNode } from 'react';
import { late } from '@/kit/late';
import { useThemeLook } from '@/pos/theme/active';
import { C } from '@/pos/theme/mapping';
import { hasOrderStyles } from '@/pos/theme/readers';
import { Box, VStack } from '@/pos/ui/Box';
import { Block, boxLook, cardLook, Lines, Pill, Row, Spread, Square, times } from './bars';

/**
 * The caller's props come last, so they can replace the padding and also bring in the children.
 */
const ClassicCard = (props: { children?: ReactNode }) => <Box {...cardLook()} p={4} {...props} />;

const ClassicCartRow = () => (
  <Row {...cardLook()} p={3.5} mt={3} space={3} alignItems="flex-start">
    <Square side={82} rounded="2xl" />
    <VStack flex={1} space={2} pt={1}>
      <Block w="70%" h={16} />
      <Block w="40%" h={12} />
      <Block w="34%" h={20} mt={2} />
    </VStack>
    <Pill w={40} h={104} />
  </Row>
);

/**
 * The same `children` are drawn again in each of the `count` rows, so they must not depend on the
 * row.
 */
const ClassicPaymentRows = ({ count, children }: { count: number; children: ReactNode }) => (
  <VStack space={3}>
    {times(count, () => (
      <Row {...boxLook('#F8FAFB', '#E5E7EB', '2xl', 1.5)} p={4} space={3}>
        {children}
      </Row>
    ))}
  </VStack>
);

const ClassicSummary = () => (
  <VStack bg={C('#172033')} rounded="3xl" p={5} space={3}>
    <Block w={120} h={20} style={{ opacity: 0.35 }} />
    <Block h={14} style={{ opacity: 0.2 }} />
    <Block h={14} style={{ opacity: 0.2 }} />
    <Block w="60%" h={24} style={{ opacity: 0.3 }} />
  </VStack>
);

/**
 * The four loaders below share this import. A module is evaluated once, so later calls get the
 * same one.
 */
const loadThemed = () => import('./ThemedSkeletons');

/**
 * Call this at module level, not while rendering: each call makes a new component type, and React
 * would unmount the old one and mount the new one. Both versions must accept the same props,
 * because they are passed on unchanged.
 */
function skeletonByTheme<Props extends object>(Classic: ComponentType<Props>, load: () => Promise<ComponentType<Props>>) {
  const Themed = late(load);
  return function SkeletonByTheme(props: Props) {
    // The selector reduces the theme to a yes or no, and the hook runs before the choice, so its
    // call order is the same in both cases.
    return useThemeLook(({ theme }) => hasOrderStyles(theme)) ? <Themed {...props} /> : <Classic {...props} />;
  };
}

const CheckoutCard = skeletonByTheme(ClassicCard, async () => (await loadThemed()).CheckoutCard);
const PaymentRows = skeletonByTheme(ClassicPaymentRows, async () => (await loadThemed()).PaymentRows);
const SummarySkeleton = skeletonByTheme(ClassicSummary, async () => (await loadThemed()).SummarySkeleton);
export const CartRowSkeleton = skeletonByTheme(ClassicCartRow, async () => (await loadThemed()).CartRowSkeleton);

export const PaymentListSkeleton = ({ count = 3 }) => (
  <PaymentRows count={count}>
    <Square side={18} circle />
    <Square side={32} rounded="lg" />
    <Lines flex={1} of={['46% 14', '30% 12']} />
  </PaymentRows>
);

/** The placeholder for the customer, `rows` rows of the order, the payment methods and the total. */
export const CheckoutPanelSkeleton = ({ rows = 3 }) => (
  <VStack mx="3%" mt={3} mb={32} space={4}>
    <CheckoutCard>
      <Spread mb={3}>
        <Block w={92} h={20} />
        <Row space={2}>
          <Pill w={54} h={32} />
          <Pill w={24} h={24} />
        </Row>
      </Spread>
      <Block h={48} rounded="2xl" />
    </CheckoutCard>
    <CheckoutCard>
      <Spread>
        <Block w={84} h={20} />
        <Square side={40} circle />
      </Spread>
      {times(rows, () => (
        <CartRowSkeleton />
      ))}
    </CheckoutCard>
    <CheckoutCard>
      <Block w={80} h={20} mb={3} />
      <PaymentListSkeleton count={2} />
    </CheckoutCard>
    <SummarySkeleton />
  </VStack>
);
