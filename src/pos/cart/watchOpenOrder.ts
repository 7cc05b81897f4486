/** An order that is open here may be closed or changed elsewhere. The server does not tell: it shows in what becomes of its lines. */

import { invalidateSharedRequests } from '@/pos/data/request';
import { getPosCartRunner, usePosCartStore } from './cartStore';
import { isShared } from './keptOrder';
import { isLocalId } from './lineKeys';
import { isGivenUp } from './placeOrder';
import type { PosCartLine } from './types';

/** The list that an order is taken up from may be older than its sale: then nothing of it comes. */
function watchArrival(cart_session: string, onGone: () => void): () => void {
  const opened = usePosCartStore.getState();
  // After a restart without a line, whoever looks for the order tells. What lies in the cart by then is watched by its lines.
  const isLeft = opened.session === cart_session && (opened.unread || opened.lines.length > 0);
  let isAwaited = isShared(cart_session) && !isLeft;
  function look({ session, lines }: typeof opened) {
    // At the first read, not once the cart is `loaded`: by then, what is rung up here may have rows of its own.
    if (!isAwaited || session !== cart_session || !getPosCartRunner()?.lastReconciledAt()) return;
    isAwaited = false;
    if (lines.every(({ _server_id }) => _server_id === null)) onGone();
  }
  look(opened);
  return usePosCartStore.subscribe(look);
}

/** Another till may sell or empty an order that both have open. One that was given up here tells by itself. */
const watchLines = (cart_session: string, onGone: () => void): (() => void) =>
  usePosCartStore.subscribe((now, before) => {
    if (now.session !== cart_session || before.session !== cart_session) return;
    const isEmpty = now.lines.length === 0;
    if (!isEmpty && !isShared(cart_session)) return;
    // Another till has put other goods in their place: the order goes on.
    if (now.lines.some(({ _key }) => !before.lines.some((line) => line._key === _key))) return;
    // What the cashier removes stays among the lines until the server has heard of it. What is left of a shared order may have
    // been rung up for the next customer since: then no read had brought it yet.
    const isOld = ({ _key, _stale }: PosCartLine) => isEmpty || !_stale || !isLocalId(_key);
    const was = before.visible.filter((line) => line._server_id !== null && isOld(line));
    // One that is wanted again while its removal is out is the same line, without a row.
    const isLeft = (line: PosCartLine) =>
      now.lines.some(({ _key, _server_id }) => _key === line._key || _server_id === line._server_id);
    if (was.length > 0 && !was.some((line) => isGivenUp(line) || isLeft(line))) onGone();
  });

/** A quantity is written whole: what another till has added to the same goods is read first, and counts as well. */
const watchQuantities = (cart_session: string): (() => void) =>
  usePosCartStore.subscribe(({ session, lines }, before) => {
    const runner = getPosCartRunner();
    if (session !== cart_session || lines === before.lines || !isShared(cart_session)) return;
    if (!runner || runner.isReadingFirst()) return;
    const isChanged = ({ _key, _server_id, _server_qty, qty }: PosCartLine) =>
      _server_id !== null &&
      qty > 0 &&
      before.lines.some((line) => line._key === _key && line._server_qty === _server_qty && line.qty !== qty);
    if (!lines.some(isChanged)) return;
    invalidateSharedRequests();
    runner.readFirst();
  });

/** Answers how to stop. */
export function watchOpenOrder(cart_session: string, onGone: () => void): () => void {
  const stops = [watchArrival, watchLines, watchQuantities].map((watch) => watch(cart_session, onGone));
  return () => stops.forEach((stop) => void stop());
}
