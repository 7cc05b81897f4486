import { isOn } from '@/lib/net/flags';
import { matching } from '@/lib/text/search';
import type { KitchenRoutingEntry, KitchenRoutingRule, KitchenStation, RoutingTarget } from './api';

/** The choice "no rule". */
export const INHERIT = 'default';
/** The choice "no kitchen ticket". */
export const SKIP = 'skip';

export function choiceOf({ rule }: KitchenRoutingEntry): string {
  if (!rule) return INHERIT;
  return isOn(rule.skip) ? SKIP : String(rule.station_id);
}

export function ruleFor(target_type: RoutingTarget, target_id: number, choice: string): KitchenRoutingRule {
  if (choice === SKIP) return { target_type, target_id, skip: true };
  return { target_type, target_id, station_id: choice === INHERIT ? null : Number(choice) };
}

export function routeKind(entry: KitchenRoutingEntry) {
  if (choiceOf(entry) === SKIP) return 'goesNowhere';
  if (entry.source === 'PRODUCT') return 'viaProduct';
  return entry.source === 'CATEGORY' ? 'viaCategory' : 'viaDefault';
}

export const stationName = (stations: KitchenStation[], id?: number | null): string =>
  stations.find((station) => String(station.id) === String(id))?.name ?? '-';

/** Returns at most 25 products that match the search. Without a search, returns only products that have a rule. */
export const shownProducts = (products: KitchenRoutingEntry[], search: string): KitchenRoutingEntry[] =>
  (search.trim() ? matching(products, search, ({ name }) => [name]) : products.filter(({ rule }) => rule)).slice(0, 25);
