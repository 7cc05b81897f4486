/** A cashier who keeps in her head what each cart should hold, and complains as soon as the screen or an order differs. */

import { getCartSubtotal } from '@/pos/catalog/prices';
import { createServerFirstAdd } from '../addOnServer';
import * as cart from '../cartStore';
import { buildOrderCartRows } from '../lines';
import { newCartSession } from '../newCartSession';
import { parkPosCart, resumePosCart } from '../parking';
import { type OrderOutcome, placeOrder } from '../placeOrder';
import type { BadLine } from './badLine';
import { type Basket, basketText, type Counter, ITEMS, type Item } from './counter';
import { type Chance, sleep } from './world';

type Surroundings = {
  counter: Counter;
  line: BadLine;
  chance: Chance;
  say: (deed: string) => void;
  complain: (what: string) => void;
};

/** How many orders each outcome may have made. */
const ORDERS_MADE: Record<OrderOutcome['outcome'], number[]> = {
  placed: [1],
  arrived: [1],
  not_received: [0],
  unknown: [0, 1],
  refused: [],
};

export function createCashier({ counter, line, chance, say, complain }: Surroundings) {
  /** What every cart of this run should hold. */
  const carts = new Map<string, Basket>();
  /** An order or a sheet's add is out: the screen may show either side of it. */
  let isWaiting = false;

  const state = cart.usePosCartStore.getState;
  const wanted = () => carts.get(state().session) ?? {};
  const want = (item: Item, qty: number) => carts.set(state().session, { ...wanted(), [item]: qty });
  const screen = () => basketText(counter.basketOf(state().visible));
  /** Not so in a cart that was just opened, or after a write of unknown fate, until a read has come through. */
  const isCartKnown = () => !!cart.getPosCartRunner()?.knows(() => false);
  /** Of such a cart, she touches only what she has put there herself. */
  let mayAddBlindly = true;

  function look() {
    if (isWaiting || !isCartKnown()) return;
    mayAddBlindly = true;
    const { visible, notices } = state();
    if (screen() !== basketText(wanted())) complain(`The screen shows ${screen()}, and should show ${basketText(wanted())}`);
    if (new Set(visible.map(counter.itemOf)).size < visible.length) complain('One choice shows as two lines');
    if (notices.length) complain(`A notice without reason: ${notices[0].message}`);
  }

  function tap(item = chance.oneOf(ITEMS)) {
    if (!mayAddBlindly) return;
    say(`taps ${item}`);
    want(item, (wanted()[item] ?? 0) + 1);
    cart.addPosCartItem({ ...counter.goods[item], cart_session: state().session });
  }

  function change(to: (qty: number) => number) {
    if (!isCartKnown() || state().visible.length === 0) return;
    const chosen = chance.oneOf(state().visible);
    const qty = to(chosen.qty);
    say(`sets ${counter.itemOf(chosen)} to ${qty}`);
    want(counter.itemOf(chosen), qty);
    cart.setPosCartLineQty(chosen._key, qty);
  }

  function clear() {
    if (!isCartKnown()) return;
    say('clears the cart');
    carts.set(state().session, {});
    cart.clearPosCartLines();
  }

  async function addFromSheet() {
    if (!mayAddBlindly) return;
    const item = chance.oneOf(ITEMS);
    const { product_id, product_varian_id } = counter.goods[item];
    const body = { product_id, cart_session: state().session, product_varian_id };
    const add = createServerFirstAdd();
    const before = line.taken.length;
    let isAdded = false;
    isWaiting = true;
    for (let presses = chance.between(1, 4); presses > 0 && !isAdded; presses--) {
      say(`presses Add in the sheet of ${item}`);
      isAdded = (await add(body)).ok;
    }
    say(isAdded ? 'sees the sheet close' : 'gives the sheet up');
    // When she gives up, the unit may be there or not, but not twice.
    if (isAdded || line.taken.includes(JSON.stringify(body), before)) want(item, (wanted()[item] ?? 0) + 1);
    isWaiting = false;
  }

  /** As the checkout does it. Answers whether the cart is done with. */
  async function pay(): Promise<boolean> {
    const shown = screen();
    say(`pays for ${shown}`);
    const flush = await cart.flushPosCart({ timeoutMs: 15_000 });
    if (!flush.ok) say(`is told that the cart is not synced (${flush.reason})`);
    if (!flush.ok || screen() !== shown) return false;
    const { visible, session } = state();
    if (visible.length === 0) return true;

    const before = counter.sales().length;
    isWaiting = true;
    const order = placeOrder({ payment_id: counter.cash, carts: buildOrderCartRows(visible) });
    if (chance.happens(0.15)) tap(counter.itemOf(visible[0]));
    const { outcome } = await order;
    say(`is told: ${outcome}`);

    const made = counter.sales().slice(before);
    if (!ORDERS_MADE[outcome].includes(made.length)) complain(`The till says "${outcome}" of ${made.length} orders`);
    for (const sale of made) {
      const sold = basketText(counter.soldIn(sale));
      if (sold !== shown) complain(`The order holds ${sold}, and the screen showed ${shown}`);
      if (sale.price !== getCartSubtotal(visible)) complain(`The order costs ${sale.price}, not ${getCartSubtotal(visible)}`);
      carts.set(session, {});
    }
    mayAddBlindly = outcome !== 'unknown';
    isWaiting = false;
    return outcome === 'placed' || outcome === 'arrived';
  }

  async function park() {
    say('parks the order');
    const parked = await parkPosCart();
    say(parked.ok ? `is at the new cart ${parked.cart_session}` : `is told: ${parked.message}`);
  }

  async function resume(session: string) {
    say(`goes to the cart ${session}, which holds ${basketText(carts.get(session) ?? {})}`);
    const resumed = await resumePosCart(session);
    if (!resumed.ok) say(`is told: ${resumed.message}`);
  }

  /** Each with its weight. */
  const deeds: [number, () => unknown][] = [
    [30, () => tap()],
    [14, () => change((qty) => qty + 1)],
    [14, () => change((qty) => qty - 1)],
    [4, () => change(() => chance.between(1, 13))],
    [12, () => change(() => 0)],
    [1, clear],
    [5, addFromSheet],
    [4, park],
    [4, () => resume(chance.oneOf([...carts.keys()]))],
    [8, async () => (await pay()) && chance.happens(0.7) && resume(newCartSession())],
    [
      6,
      () => {
        say('comes back to the screen');
        cart.reconcilePosCart();
        cart.retryPosCart();
      },
    ],
    [
      2,
      () => {
        const span = chance.between(2, 60);
        say(`loses the connection for ${span} s`);
        line.cutFor(span * 1000);
      },
    ],
  ];
  const lots = deeds.flatMap(([weight, deed]) => Array<typeof deed>(weight).fill(deed));

  return {
    look,
    begin() {
      cart.openPosCart(newCartSession());
      tap();
    },
    async doSomething() {
      await chance.oneOf(lots)();
      look();
      await sleep(chance.happens(0.08) ? chance.between(3000, 20_000) : chance.between(0, 1200));
    },
    /** On a good line every cart can be paid, and then nothing is left at the shop. */
    async closeTheDay() {
      line.mend();
      say('has a good connection again');
      await sleep(16_000);
      for (const session of new Set([state().session, ...carts.keys()])) {
        if (session !== state().session) await resume(session);
        if (!isCartKnown()) await cart.flushPosCart();
        look();
        if (!(await pay())) complain('A cart cannot be paid, though the connection is good');
        const left = basketText(counter.leftIn(session));
        if (left !== 'nothing') complain(`The shop's cart still holds ${left}`);
      }
    },
  };
}
