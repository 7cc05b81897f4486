import { memo } from 'react';
import { View } from 'react-native';
import { BottomBar } from '@/kit/Screen';
import { NoticeBanner } from '../sections/NoticeBanner';
import { TotalButton } from './TotalButton';

type Props = {
  total: number | null;
  isSubmitting: boolean;
  /** True while the opened order covers this bar. */
  isCovered: boolean;
  onOpen: (open: boolean) => void;
};

/** The bar under the products on a phone, with the order's total and the newest notice, such as a refused product. */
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
