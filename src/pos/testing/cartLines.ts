import { addItemToLines, fromServerRow } from '@/pos/cart/lines';
import type { PosCartLine } from '@/pos/cart/types';

/** The time at which the lines of the tests are created and checked. */
export const NOW = 1_000_000;

/** Row 5 on the server: two pieces of product 1. */
export const serverRow = (fields = {}) => ({
  id: 5,
  cart_session: 's',
  product_id: 1,
  qty: 2,
  products: { id: 1, product_name: 'Tea' },
  ...fields,
});
export const syncedLine = (fields: Partial<PosCartLine> = {}): PosCartLine => ({ ...fromServerRow(serverRow()), ...fields });

/** A cart line with one piece of product 1. The server does not have this line yet. */
export function unsentLine(fields: Partial<PosCartLine> = {}): PosCartLine {
  const [line] = addItemToLines([], { cart_session: 's', product_id: 1, product: serverRow().products }, NOW);
  return { ...line, id: 'local-1', _key: 'local-1', ...fields };
}
