import { useUi } from '@/kit/KitProvider';
import { qtyTone } from '@/lib/numbers/quantity';

/** The colour of a gain, of a loss, and of neither. */
export function useSignInk() {
  const { color } = useUi();
  return (change?: number | null) => ({ in: color.success, out: color.danger, none: color.muted })[qtyTone(change)];
}
