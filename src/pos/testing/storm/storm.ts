/** One run of the storm test: the real cart sells over an unreliable connection. The same seed makes the same run. */

import { usePosCartStore } from '@/pos/cart/cartStore';
import { invalidateSharedRequests } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { onAlert } from './alerts';
import { createCashier } from './cashier';
import type { StormShop } from './counter';
import { createUnreliableConnection } from './unreliableConnection';
import { chanceFrom, runInSimulatedTime } from './world';

/** The first failure, if any, and everything that happened before it. */
type StormRun = { failure?: string; timeline: () => string };

export async function runStorm(counter: StormShop, seed: number, tills = 1): Promise<StormRun> {
  const events: [at: number, text: () => string][] = [];
  const run: StormRun = {
    timeline: () => events.map(([at, text]) => `${(at / 1000).toFixed(3).padStart(8)}  ${text()}`).join('\n'),
  };
  const log = (text: () => string) => void (run.failure || events.push([performance.now(), text]));
  function complain(message: string) {
    log(() => `FAILED: ${message}`);
    run.failure ??= message;
  }

  const chance = chanceFrom(seed);
  // In every third run, a proxy sends some writes twice.
  const connection = createUnreliableConnection({ shop: counter.shop, chance, log, doublingOdds: seed % 3 === 1 ? 0.15 : 0 });
  const cashier = createCashier({
    counter,
    connection,
    chance,
    complain,
    tills,
    log: (action) => log(() => `The cashier ${action}`),
  });

  async function runDay() {
    useUserStore.getState().setUser(counter.session);
    counter.raisePrice(0);
    onAlert(cashier.handleAlert);
    const stops = [usePosCartStore.subscribe(cashier.checkScreen), () => cashier.page.close()];
    try {
      cashier.begin();
      for (let actionsLeft = chance.between(5, 30); actionsLeft > 0 && !run.failure; actionsLeft--) await cashier.doSomething();
      if (!run.failure) await cashier.closeTheDay();
    } finally {
      for (const stop of stops) stop();
      // Remove the notices about orders. Otherwise they would appear in the next run.
      usePosCartStore.setState({ notices: [] });
      useUserStore.getState().setUser({});
      invalidateSharedRequests();
    }
  }
  // The app and the shop have their own random numbers. Otherwise, each change in their code would change the cashier's choices.
  await runInSimulatedTime(runDay, { fetch: connection.fetch, random: chanceFrom(~seed).random }).catch((error) =>
    complain(String(error.stack)),
  );
  return run;
}
