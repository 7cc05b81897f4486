/*
 * Fills one shop with sample plans, passes and booked orders, and adds the terms of plans to the
 * products that the till shows. The samples are added while the domain is set up, and each step
 * looks up rows of earlier steps by name or id: fees, then plans, then the passes of members, then
 * bookings paid with those passes. After that only the till hook is active.
 */
import { isModuleOn } from '@/lib/shop/shopModules';
import { addDays } from '@/lib/time/dates';
import { priceOrder } from '../../books/orderPricing';
import { chargePass, passesOf, todayAt } from '../../books/passRecords';
import { linesOf, writeSale } from '../../books/saleRecords';
import { ATTENDEES, BOOKED, FREEZE_FEE, JOINING_FEE, NO_TERMS, PASS_CATEGORY, PASS_SHOP, PLANS } from '../../data/passes';
import type { Domain, Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { addBookings } from '../bookings/bookedPlaces';
import { addProduct } from '../catalogue/catalog';
import { extendTillProducts } from '../till/tillCatalog';
import { addMembers } from './samples';

/** Returns the terms of a plan in the form in which the till reads them. */
function termsOf(store: Store, plan: Row) {
  const fee = store.find('products', plan.pass_joining_fee_product_id);
  // A plan without a period unit hands on the empty unit instead of an object, so the till can
  // test period directly.
  return {
    kind: plan.pass_kind,
    period: plan.pass_period_unit && { unit: plan.pass_period_unit, count: plan.pass_period_count },
    credits: plan.pass_credits,
    valid_days: plan.pass_valid_days,
    cap_per_day: plan.pass_cap_per_day,
    cap_per_week: plan.pass_cap_per_week,
    max_holders: plan.pass_max_holders,
    start_mode: plan.pass_start_mode,
    joining_fee: fee ? { product_id: fee.id, name: fee.product_name, price: fee.price } : null,
  };
}

function addSamples(shop: Shop, shopRow: Row) {
  const { store } = shop;
  const shop_id = shopRow.id;
  const today = todayAt(store, shop_id);
  // Names must match the sample data exactly. The lookup claims to find a row, so a misspelt name
  // fails where the row is first used.
  const product = (name: string) => store.where('products', 'shop_id', shop_id).find((row) => row.product_name === name)!;
  const customer = (name: string) => store.where('customers', 'shop_id', shop_id).find((row) => row.fullname === name)!;

  const category = store.add('product-categories', {
    shop_id,
    product_category_name: PASS_CATEGORY,
    product_category_group_id: null,
    description: '',
    notes: '',
    image_url: null,
  });
  // The fees come before the plans, because the plans store the ids of these products.
  const fee = addProduct(shop, category, [JOINING_FEE.name, JOINING_FEE.price, 0, 100]);
  const freezeFee = addProduct(shop, category, [FREEZE_FEE.name, FREEZE_FEE.price, 0, 100]);
  // NO_TERMS goes first as the base, and the terms of the plan then replace its values. A fee is
  // linked if the key is present in the plan data, whatever its value. An empty pass_scopes lets
  // the plan cover every product.
  for (const [name, plan] of Object.entries(PLANS))
    store.change(addProduct(shop, category, [name, plan.price, 0, 100]), {
      ...NO_TERMS,
      ...plan.terms,
      pass_joining_fee_product_id: 'joiningFee' in plan ? fee.id : null,
      pass_freeze_fee_product_id: 'freezeFee' in plan ? freezeFee.id : null,
      pass_scopes: 'covers' in plan ? plan.covers.map((service) => product(service).id) : [],
    });
  // Needs the plans above, and must run before the bookings below, which search for the passes
  // granted here.
  addMembers(shop, shopRow, { product, customer });
  // Attendees belong to the customer and not to one pass. How many of them a pass shows depends on
  // the holder limit of its plan.
  for (const [name, others] of Object.entries(ATTENDEES))
    for (const other of others) store.add('attendees', { shop_id, customer_id: customer(name).id, name: other });

  const payment_id = store.where('payments', 'shop_id', shop_id)[0].id;
  const branch_id = store.where('shop-branches', 'shop_id', shop_id)[0].id;
  for (const [name, service, inDays, booking_start, booking_end, plan] of BOOKED) {
    // An entry without a plan leaves pass undefined, which makes it an ordinary paid booking.
    const pass = plan && passesOf(store, customer(name)).find((row) => row.product_id === product(plan).id);
    const choices = { booking_date: addDays(today, inDays), booking_start, booking_end };
    const products = [{ id: product(service).id, qty: 1, customer_pass_id: pass?.id, choices }];
    const order = { products, customer_id: customer(name).id, payment_id };
    const sale = writeSale(shop, priceOrder(store, shopRow, order), { branch_id, status: 'PAID', sold_by_name: 'Kiki Kasir' });
    addBookings(store, sale);
    // The order has a single product, so its first line is the booked session. The pass is charged
    // for the day of the booking, as in an order from the till.
    if (pass) chargePass(store, pass, choices.booking_date, linesOf(store, sale)[0]);
  }
}

/** Plans, which are sold as products, and the passes of customers. */
export const passes: Domain = (shop) => {
  const { store } = shop;
  // The shop with this username must already be in the store when the domain is set up.
  addSamples(shop, store.rows('shops').find((shopRow) => shopRow.shop_username === PASS_SHOP)!);

  extendTillProducts(shop, (product) => {
    if (!product.pass_kind) return undefined;
    const { modules } = store.find('shops', product.shop_id)!;
    // When the module is off, only the terms are left out. Nothing here removes the product itself
    // from the till.
    return isModuleOn({ modules }, 'passes') ? { pass: termsOf(store, product) } : undefined;
  });
};
