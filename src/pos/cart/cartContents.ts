/** What the till knows of its cart and the server may not, small enough to be kept on the device with every tap. */

import type { PosCatalogProduct } from '@/pos/goods/types';
import * as cart from './cartStore';
import { lineMatchKey } from './lineKeys';
import { addItemToLines, needsOp, setLineQty } from './lines';
import type { CartChoice, Id, PosCartLine } from './types';

type OwnLine = CartChoice & {
  /** Without one, the line is new to the server. */
  row: Id | null;
  /** Only where the server has not confirmed it. */
  qty?: number;
  /** In its place, where nobody knew what the server held: so many on top of that. */
  more?: number;
  note?: string;
};
export type CartContents = {
  /** None where the cart may have held more than it showed. */
  pieces?: number;
  own: OwnLine[];
};

export function contentsOf(state: cart.PosCartState): CartContents {
  const runner = cart.getPosCartRunner();
  const isRead = !!runner?.knows(() => false);
  const notes = cart.getPosCartNotes();

  function unconfirmed(line: PosCartLine): Pick<OwnLine, 'qty' | 'more'> {
    const isConfirmed = isRead ? runner!.knows((other) => other === line) : !needsOp(line);
    // What another screen sends is among its own stored actions.
    if (isConfirmed || line._external) return {};
    const mayHaveArrived = line._create_uncertain || line._unanswered;
    return isRead || mayHaveArrived ? { qty: line.qty } : { more: line.qty - (line._server_qty ?? 0) };
  }

  const own = state.lines.flatMap((line): OwnLine | [] => {
    const changed = unconfirmed(line);
    const note = notes[line._key] || undefined;
    if (Object.keys(changed).length === 0 && !note) return [];
    const { _server_id: row, product_id, product_varian_id, addon_data, booking_date, booking_session_id } = line;
    return { row, ...changed, note, product_id, product_varian_id, addon_data, booking_date, booking_session_id };
  });
  return { pieces: isRead ? cart.selectPosCartItemCount(state) : undefined, own };
}

const isLine = ({ row, ...choice }: OwnLine, { _server_id, _match_key }: PosCartLine) =>
  row === null ? _match_key === lineMatchKey(choice) : String(_server_id) === String(row);

/** Lays it over the open cart, which has just been read. A quantity counts as it was seen: it may have arrived after all. */
export function layOverCart({ own }: CartContents, products: readonly PosCatalogProduct[]) {
  const { session: cart_session } = cart.usePosCartStore.getState();
  cart.changeLines((lines) =>
    own.reduce((list, item) => {
      const line = list.find((other) => isLine(item, other));
      const { row, qty = (line?.qty ?? 0) + (item.more ?? 0), product_id } = item;
      if (line) return setLineQty(list, line._key, qty);
      if (row !== null || qty <= 0) return list;
      return addItemToLines(list, { ...item, qty, cart_session, product: products.find(({ id }) => id === Number(product_id)) });
    }, lines),
  );
  for (const item of own) {
    const line = item.note && cart.usePosCartStore.getState().lines.find((other) => isLine(item, other));
    if (line) cart.setPosCartLineNote(line._key, item.note!);
  }
}
