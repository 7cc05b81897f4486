import { memo } from 'react';
import { View } from 'react-native';
import { BottomBar } from '@/kit/Screen';
import { NoticeBanner } from '../sections/NoticeBanner';
import { TotalButton } from './TotalButton';

type Props = {
  total: number | null;
  isSubmitting: boolean;
  /** The order lies over it. */
  isCovered: boolean;
  onOpen: (open: boolean) => void;
};

/** What a phone keeps in sight of the order while it shows the products: the total, and why something was not added. */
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
