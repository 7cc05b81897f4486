import { memo } from 'react';
import { View } from 'react-native';
import { BottomBar } from '@/kit/Screen';
import { NoticeBanner } from '../sections/NoticeBanner';
import { TotalButton } from './TotalButton';

type Props = {
  total: number | null;
  isSubmitting: boolean;
  /** The order covers the products and this bar. */
  isCovered: boolean;
  onOpen: (open: boolean) => void;
};

/** On a phone, the part of the order that stays visible under the products: the total, and why something was not added. */
export const OrderBar = memo(function OrderBar({ isCovered, onOpen, ...order }: Props) {
  return (
    <View collapsable={false} aria-hidden={isCovered}>
      <BottomBar style={{ gap: 8 }}>
        <NoticeBanner />
        <TotalButton {...order} label="View order" onPress={() => onOpen(true)} />
      </BottomBar>
    </View>
  );
});
