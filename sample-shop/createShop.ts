import { places } from './domains/places';
import { session } from './domains/session';
import { type Domain, Shop } from './shop';

/** In this order: a path that is answered twice belongs to the first who asked for it. */
const domains: Domain[] = [session, places];

export function createShop(log?: (line: string) => void): Shop {
  const shop = new Shop(log);
  for (const domain of domains) domain(shop);
  return shop;
}
