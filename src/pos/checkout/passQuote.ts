import { rowsOf } from '@/lib/net/responseBody';
import { cartContext } from '@/pos/cart/cartRequests';
import { getPosCartNotes } from '@/pos/cart/cartStore';
import { isLocalId } from '@/pos/cart/lineKeys';
import type { PosCartLine } from '@/pos/cart/types';
import { asPromise } from '@/pos/data/request';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { type PassQuote, type PassQuoteRequest, redeemQuote } from '@/pos/passes/passCalls';
import { type PassPicks, redeemCartRows } from '@/pos/passes/passRedeem';
import { sameId } from './sameId';

/** A quote is the back end's price for an order with passes. These terms, the lines and their passes determine the quote. */
export type QuoteTerms = Omit<PassQuoteRequest, 'is_pos' | 'carts'>;

/** A quote with the keys of the lines, in the same order as in the request. */
export type StoredQuote = { sig: string | null; keys: string[] } & Required<PassQuote>;

function quoteRequest(lines: PosCartLine[], picks: PassPicks, terms: QuoteTerms, notes = {}): PassQuoteRequest {
  const { customer_id, payment_id, coupon_id, use_points, delivery_id } = terms;
  return {
    is_pos: true,
    customer_id,
    carts: redeemCartRows(lines, picks, notes),
    payment_id,
    coupon_id,
    use_points,
    delivery_id,
  };
}

/** If this text has changed, a stored quote is outdated. */
export const quoteSignature = (lines: PosCartLine[], picks: PassPicks, terms: QuoteTerms): string =>
  // Add the quantities, because the request does not contain them.
  JSON.stringify([quoteRequest(lines, picks, terms), lines.map(({ qty, _server_qty }) => [qty, _server_qty])]);

export const allOnServer = (lines: PosCartLine[]): boolean => lines.length > 0 && lines.every(({ id }) => id && !isLocalId(id));

/** Never rejects. */
export async function fetchPassQuote(lines: PosCartLine[], picks: PassPicks, terms: QuoteTerms) {
  const body = quoteRequest(lines, picks, terms, getPosCartNotes());
  const keys = lines.map(({ _key }) => _key);
  const { data, response, error } = await asPromise<PassQuote>((done) => redeemQuote(done, cartContext(), body));
  if (error || response?.status === false || !data) return { ok: false as const, refusal: error ?? response, keys };
  const quote: StoredQuote = {
    sig: quoteSignature(lines, picks, terms),
    keys,
    lines: rowsOf(data.lines),
    totals: data.totals ?? null,
  };
  return { ok: true as const, quote, body };
}

export type JoiningFee = { productId: number; product?: PosCatalogProduct; name: string; price: number | string | null };

export function joiningFeeInfo(productId: number, products: readonly PosCatalogProduct[]): JoiningFee {
  const fee = products.find(({ pass }) => sameId(pass?.joining_fee?.product_id, productId))?.pass?.joining_fee;
  const product = products.find(({ id }) => sameId(id, productId));
  return {
    productId,
    product,
    name: fee?.name || product?.product_name || `#${productId}`,
    price: fee?.price ?? product?.price ?? null,
  };
}
