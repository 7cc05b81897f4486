import { type AddonSelections, validateAddonSelection } from '@/lib/sale/addonRule';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { clockIn, dayOf, readInstant, timeOf } from '@/lib/time/dates';
import { showRow } from '../list';
import type { Row, Store } from '../store';

/** Calculates the current price of a product, with its discount, price rules, tiers, flash sales and add-ons. */

type Variant = Row | null | undefined;

function isInForce(rule: Row, zone: string): boolean {
  const clock = clockIn(zone, Date.now())!;
  const [day, time] = [dayOf(clock), timeOf(clock)];
  if (day < (rule.start_date ?? day) || day > (rule.end_date ?? day)) return false;
  if (rule.start_time && (time < rule.start_time || time >= rule.end_time)) return false;
  return rule.rule_type !== 'WEEKLY' || String(rule.weekdays).includes(String(clock.getUTCDay()));
}

const narrowness = (rule: Row) => (rule.product_variant_id ? 2 : rule.product_id ? 1 : 0);

/** Price rules are not combined: the rule with the highest priority applies. */
function ruleOf(store: Store, product: Row, variant: Variant): Row | undefined {
  return store
    .where('price-rules', 'shop_id', product.shop_id)
    .filter((rule) => rule.is_active && !rule.deleted_at && (rule.product_id ?? product.id) === product.id)
    .filter((rule) => !rule.product_variant_id || rule.product_variant_id === variant?.id)
    .filter((rule) => isInForce(rule, store.find('shops', product.shop_id)!.timezone))
    .sort((a, b) => b.priority - a.priority || narrowness(b) - narrowness(a) || b.id - a.id)[0];
}

function adjusted(price: number, { adjustment_type: type, adjustment_value: value }: Row): number {
  if (type === 'FIXED_PRICE') return value;
  return Math.max(0, type === 'AMOUNT' ? price + value : Math.round((price * (100 + value)) / 100));
}

export type Tier = { min_qty: number; discount_type: 'PRICE' | 'PERCENT'; value: number; legacy?: true };

export const tierPrice = ({ discount_type, value }: Tier, regular: number): number =>
  discount_type === 'PERCENT' ? Math.round((regular * (100 - value)) / 100) : value;

/** Returns the price tiers of a product or of one of its variants. */
export const ladderOf = (store: Store, product: Row, variant?: Variant) =>
  store
    .where('wholesale-tiers', 'product_id', product.id)
    .filter((tier) => !tier.deleted_at && tier.product_variant_id === (variant?.id ?? null))
    .sort((a, b) => a.min_qty - b.min_qty) as (Row & Tier)[];

/** Returns the old single wholesale price as a tier. This price applies together with the tiers until it is switched off. */
export const legacyTiersOf = ({ is_grosir, grosir_min_qty: min_qty, grosir_price: value }: Row): Tier[] =>
  is_grosir && min_qty > 0 && value > 0 ? [{ min_qty, discount_type: 'PRICE', value, legacy: true }] : [];

function tiersOf(store: Store, product: Row, variant: Variant): Tier[] {
  const ownTiers = ladderOf(store, product, variant);
  if (!variant) return [...ownTiers, ...legacyTiersOf(product)];
  // A variant without its own wholesale tiers uses those tiers of its product that lower the price by a percentage.
  return ownTiers.length > 0 ? ownTiers : ladderOf(store, product).filter((tier) => tier.discount_type === 'PERCENT');
}

/** Leaves out the tiers that do not lower the price. */
function stepsBelow(singlePrice: number, tiers: Tier[], regular: number) {
  const steps: { min_qty: number; price: number }[] = [];
  const priced = tiers.map((tier) => ({ min_qty: tier.min_qty, price: tierPrice(tier, regular) }));
  for (const step of priced.sort((a, b) => a.min_qty - b.min_qty || a.price - b.price))
    if (step.price < (steps.at(-1)?.price ?? singlePrice)) steps.push(step);
  return steps;
}

/** Returns the prices that a catalogue shows for a product or variant: the price of one piece, and the cheaper tiers. */
export function listedPrices(store: Store, product: Row, variant?: Variant) {
  const rule = ruleOf(store, product, variant);
  const regular: number = variant ? variant.price : product.is_discount ? product.discount_price : product.price;
  const effective_price = rule ? adjusted(regular, rule) : regular;
  return {
    effective_price,
    price_rule: rule ? { id: rule.id, name: rule.name, end_date: rule.end_date } : null,
    price_tiers: stepsBelow(effective_price, tiersOf(store, product, variant), (variant ?? product).price).map((tier) => ({
      ...tier,
      savings_percent: Math.round((1 - tier.price / effective_price) * 100),
    })),
  };
}

/** Whether a time has passed. A time without a zone is in the shop's time zone. */
function hasCome(time: string, zone: string): boolean {
  const now = /:\d\d.*(Z|[+-]\d\d:?\d\d)$/i.test(time) ? Date.now() : clockIn(zone, Date.now())!.getTime();
  return readInstant(time)! <= now;
}

function isRunning(store: Store, sale: Row): boolean {
  const zone = store.find('shops', sale.shop_id)!.timezone;
  return sale.is_active && !sale.deleted_at && hasCome(sale.start_date, zone) && !hasCome(sale.end_date, zone);
}

/** The highest quantity of a line at the flash price: the remaining stock or the limit for each buyer, whichever is lower. */
const flashLimitOf = (item: Row): number => Math.min(item.stock_qty - item.sold_qty, item.limit_per_user || item.stock_qty);

/** Returns the cheapest item of a running flash sale that allows the whole quantity of the line. */
const flashItemOf = (store: Store, product: Row, variant: Variant, qty: number): Row | undefined =>
  store
    .where('flash-sales-details', 'product_id', product.id)
    .filter((item) => !item.deleted_at && (!item.product_variant_id || item.product_variant_id === variant?.id))
    .filter((item) => qty <= flashLimitOf(item) && isRunning(store, store.find('flash-sales', item.flash_sale_id)!))
    .sort((a, b) => a.price - b.price)[0];

/** Returns the price of one piece for this quantity, the reason for this price, and the next cheaper tier. */
export function linePrices(store: Store, product: Row, variant: Variant, qty: number) {
  const { effective_price, price_rule, price_tiers } = listedPrices(store, product, variant);
  const reached = price_tiers.filter(({ min_qty }) => min_qty <= qty).at(-1);
  const next = price_tiers.find(({ min_qty }) => min_qty > qty);
  const unit_price = reached?.price ?? effective_price;
  const flash = flashItemOf(store, product, variant, qty);
  if (flash && flash.price < unit_price)
    return {
      unit_price: flash.price as number,
      is_flash_sale: 1,
      flash_sale_detail_id: flash.id,
      flash_sales_limit: flashLimitOf(flash),
      price_rule: null,
      price_tier: null,
      next_tier: null,
    };
  return {
    unit_price,
    price_rule: reached ? null : price_rule,
    price_tier: reached ? { min_qty: reached.min_qty, price: reached.price } : null,
    next_tier: next ? { qty_needed: next.min_qty - qty, price: next.price, saves_per_unit: unit_price - next.price } : null,
  };
}

const ADDON_GROUPS = new URLSearchParams({ $relations: '[product_addons.addons.addon_details]' });

/** Returns what the chosen add-ons add to the price of one piece, and the first error in the choice. */
export function addonPrices(
  store: Store,
  product: Row,
  addon_data: unknown,
): { addon_price: number; addon_error: string | null } {
  const links: Row[] = showRow(store, 'products', product, ADDON_GROUPS).product_addons;
  const selections = ((typeof addon_data === 'string' ? JSON.parse(addon_data) : addon_data) ?? {}) as AddonSelections;
  const { firstInvalid } = validateAddonSelection(links, selections);
  let addon_error = firstInvalid && formatTemplate(firstInvalid.template, firstInvalid.params);
  let addon_price = 0;
  for (const [groupId, { addon_details = {} }] of Object.entries(selections)) {
    const options: Row[] = links.find((link) => link.addon_id === Number(groupId))?.addons.addon_details ?? [];
    for (const [optionId, pick] of Object.entries(addon_details)) {
      const option = options.find(({ id }) => id === Number(optionId));
      if (pick && !option) addon_error ??= `${pick.addon_detail_name} tidak tersedia lagi`;
      // Use the price of the shop, because the price in the request may be outdated.
      addon_price += (option?.price ?? 0) * Number(pick?.qty ?? 0);
    }
  }
  return { addon_price, addon_error };
}

/** Returns the seller's current name. Carts and orders store this name, because the name may change later. */
export const sellerNameOf = (store: Store, product: Row): string | null =>
  store.find('sellers', product.seller_id)?.display_name ?? null;
