import { BottomBar } from '@/kit/Screen';
import type { CheckoutHostState } from '../checkoutProps';
import { NoticeBanner } from '../sections/NoticeBanner';
import { TotalButton } from './TotalButton';

/** What a phone keeps in sight of the order while it shows the products: the total, and why something was not added. */
export function OrderBar({ checkout, onPress }: { checkout: CheckoutHostState; onPress: () => void }) {
  return (
    <BottomBar style={{ gap: 8 }}>
      <NoticeBanner />
      <TotalButton label="View order" checkout={checkout} onPress={onPress} />
    </BottomBar>
  );
}
