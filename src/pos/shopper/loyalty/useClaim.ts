import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { PosAlerts } from '@/pos/data/alerts';
import { isResultUnknown } from '@/pos/data/refusal';
import { asPromise } from '@/pos/data/request';
import { refetchDataCustomer } from '@/pos/data/shopperCopy';
import { shopperContext } from '@/pos/data/shopperSession';
import type { ClaimCall } from '../shopperCalls';

export function useClaim(call: ClaimCall, ...lists: { load: () => void }[]) {
  const { busy: claiming, run } = useOneAtATime();
  const claim = (id: number) =>
    run(async () => {
      const { error } = await asPromise((done) => call(done, shopperContext(), {}, id));
      if (isResultUnknown(error))
        PosAlerts.error('It may have gone through. Check your points and coupons before you try again.', 'No answer');
      // Re-read the lists even after a refusal, because another device may have claimed the coupon or reward.
      for (const { load } of lists) load();
      await refetchDataCustomer();
    });
  return { claiming, claim };
}
