import { useUi } from '@/kit/KitProvider';
import { qtyTone } from '@/lib/numbers/quantity';

/** Returns a function that returns the colour for a gain, a loss or no change. */
export function useSignInk() {
  const { color } = useUi();
  return (change?: number | null) => ({ in: color.success, out: color.danger, none: color.muted })[qtyTone(change)];
}
