import { useQueries } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { containsRowsOf } from '@/core/api/readAgain';
import { ConnectionError, isResultUnknown } from '@/core/api/send';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import type { Amount } from '../records';

/** The price of one piece if the customer buys a certain quantity. Wholesale prices and price rules are included. */
export type UnitPriceQuote = { unit_price?: Amount; price_rule?: unknown };

async function fetchUnitPrice(shop: string, productId: number, qty: number): Promise<UnitPriceQuote | null> {
  const path = `web/products/${encodeURIComponent(shop)}/${productId}/price?qty=${qty}`;
  const response = await apiRequest<UnitPriceQuote>(path).catch((error) => {
    if (isResultUnknown(error)) throw error;
  });
  return (response?.status !== false && response?.data) || null;
}

type Line = { product_id: number | null; qty: number };
const keyOf = ({ product_id, qty }: Line) => `${product_id}:${qty}`;

/** A cached price is returned at once, but a request for a price waits for a pause in typing. */
export function useLineUnitPrices(lines: readonly Line[], shopUsername: string | null | undefined, enabled = true) {
  const shop = shopUsername ?? '';
  const linesByKey = new Map(lines.filter((line) => line.product_id).map((line) => [keyOf(line), line]));
  const debouncedKeys = useDebouncedValue([...linesByKey.keys()].join('|'), 350).split('|');
  const isEnabled = enabled && shop !== '';

  const results = useQueries({
    queries: [...linesByKey].map(([key, { product_id, qty }]) => ({
      queryKey: ['product-unit-price', shop, product_id, qty],
      queryFn: () => fetchUnitPrice(shop, Number(product_id), qty),
      enabled: isEnabled && debouncedKeys.includes(key),
      staleTime: 60_000,
      meta: containsRowsOf('products', 'flash-sales'),
      retry: false,
    })),
  });
  const quotes = new Map([...linesByKey.keys()].map((key, i) => [key, results[i].data]));

  return {
    quotes: lines.map((line) => quotes.get(keyOf(line))),
    /** Repeats failed requests. Refused requests are not repeated: their lines keep the catalogue's price. */
    retry: results.some(({ isError }) => isError)
      ? () => Promise.all(results.map(({ isError, refetch }) => isError && refetch()))
      : undefined,
    /** Without a connection, the sale must wait, because the catalogue's price may be wrong. */
    isOffline: results.some(({ error }) => error instanceof ConnectionError),
    isPricing: isEnabled && results.some(({ isPending, isFetching }) => isPending || isFetching),
  };
}
