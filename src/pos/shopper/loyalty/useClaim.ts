import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { PosAlerts } from '@/pos/data/alerts';
import { isResultUnknown } from '@/pos/data/refusal';
import { asPromise } from '@/pos/data/request';
import { refetchDataCustomer } from '@/pos/data/shopperCopy';
import { shopperContext } from '@/pos/data/shopperSession';
import type { ClaimCall } from '../shopperCalls';

/** Returns `claim`, which claims a coupon or reward and then re-reads `lists` and the shopper's profile, even after a refusal. */
export function useClaim(call: ClaimCall, ...lists: { load: () => void }[]) {
  const { busy: claiming, run } = useOneAtATime();
  const claim = (id: number) =>
    run(async () => {
      const { error } = await asPromise((done) => call(done, shopperContext(), {}, id));
      if (isResultUnknown(error))
        PosAlerts.error('It may have gone through. Check your points and coupons before you try again.', 'No answer');
      for (const { load } of lists) load();
      await refetchDataCustomer();
    });
  return { claiming, claim };
}
