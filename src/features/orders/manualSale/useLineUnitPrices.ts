import { useQueries } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { madeOf } from '@/core/api/readAgain';
import { ConnectionError, isUnanswered } from '@/core/api/send';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import type { Amount } from '../records';

/** What the back end charges for one piece at some quantity, wholesale tiers and price rules included. */
export type UnitPriceQuote = { unit_price?: Amount; price_rule?: unknown };

async function fetchUnitPrice(shop: string, productId: number, qty: number): Promise<UnitPriceQuote | null> {
  const path = `web/products/${encodeURIComponent(shop)}/${productId}/price?qty=${qty}`;
  const reply = await apiRequest<UnitPriceQuote>(path).catch((error) => {
    if (isUnanswered(error)) throw error;
  });
  return (reply?.status !== false && reply?.data) || null;
}

type Line = { product_id: number | null; qty: number };
const nameOf = ({ product_id, qty }: Line) => `${product_id}:${qty}`;

/** The quote of each line, where there is one. A known one shows at once; the others are asked for when the typing rests. */
export function useLineUnitPrices(lines: readonly Line[], shopUsername: string | null | undefined, enabled = true) {
  const shop = shopUsername ?? '';
  const wanted = new Map(lines.filter((line) => line.product_id).map((line) => [nameOf(line), line]));
  const settled = useDebouncedValue([...wanted.keys()].join('|'), 350).split('|');
  const runs = enabled && shop !== '';

  const results = useQueries({
    queries: [...wanted].map(([name, { product_id, qty }]) => ({
      queryKey: ['product-unit-price', shop, product_id, qty],
      queryFn: () => fetchUnitPrice(shop, Number(product_id), qty),
      enabled: runs && settled.includes(name),
      staleTime: 60_000,
      meta: madeOf('products', 'flash-sales'),
      retry: false,
    })),
  });
  const quotes = new Map([...wanted.keys()].map((name, i) => [name, results[i].data]));

  return {
    quotes: lines.map((line) => quotes.get(nameOf(line))),
    /** A refused quote leaves the catalogue's price, and asking again would not change that. */
    retry: results.some(({ isError }) => isError)
      ? () => Promise.all(results.map(({ isError, refetch }) => isError && refetch()))
      : undefined,
    /** The catalogue's price may be the wrong one then. A back end in trouble is no reason to sell nothing at all, though. */
    isCutOff: results.some(({ error }) => error instanceof ConnectionError),
    isPricing: runs && results.some(({ isPending, isFetching }) => isPending || isFetching),
  };
}
