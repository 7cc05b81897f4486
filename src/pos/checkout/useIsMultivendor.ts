import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { isMultivendorShop } from '@/pos/goods/sellers';

/** Whether the shop is a marketplace, according to its public record or to the session. */
export function useIsMultivendor(): boolean {
  const bySession = useUserStore(({ user }) => isMultivendorShop(user.shop));
  return useGlobalStore(({ state }) => isMultivendorShop(state)) || bySession;
}
