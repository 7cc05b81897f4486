/*
 * Reports preparation times from two sources: the dishes on kitchen tickets, and the sales that
 * already existed at setup, whose times are calculated. Both become `Dish` records with seconds
 * counted from the order, so `reportOf` does not need to know where a dish came from. It groups
 * dishes into tickets, tickets into stations and dishes into products, and `timesOf` computes the
 * same figures for each group. The old sales are copied once at setup, so a sale made later enters
 * the report through its tickets alone.
 */
import { sumOf } from '@/lib/numbers/number';
import { dayOf, wibClock } from '@/lib/time/dates';
import { isSold, linesOf } from '../../books/saleRecords';
import { type Domain, ok } from '../../shop';
import type { Row, Store } from '../../store';
import { routeOf } from './kitchenTickets';

type Dish = {
  sale: Row;
  station: Row;
  product: Row;
  qty: number;
  /** The seconds from the order until the cook starts the dish, or until now. */
  wait: number;
  /** The seconds from the order until the dish is ready, or until now. */
  total: number;
  /**
   * True once the dish is READY or SERVED. Averages and quantities leave out the other dishes.
   */
  done: boolean;
};

function cookedDishes(store: Store, shopRow: Row): Dish[] {
  return store.where('kitchen-items', 'shop_id', shopRow.id).flatMap((item) => {
    if (['VOID', 'CANCELED'].includes(item.status)) return [];
    const ticket = store.find('kitchen-tickets', item.ticket_id)!;
    // Seconds since the ticket was created, never below 0, and up to now if `at` is missing.
    // Created at 10:00:00 and ready at 10:08:30 gives 510.
    const since = (at?: string) => Math.max(0, (at ? Date.parse(at) : Date.now()) - Date.parse(ticket.created_at)) / 1000;
    const done = ['READY', 'SERVED'].includes(item.status);
    // A dish can be served without having been marked ready, so the serving time is the fallback.
    // The times are ignored unless the dish is done, because `moveItem` does not clear an earlier
    // `ready_at` when a dish goes back.
    const readyAt = done ? (item.ready_at ?? item.served_at) : undefined;
    return {
      sale: store.find('sales', ticket.sales_id)!,
      station: store.find('kitchen-stations', ticket.station_id)!,
      product: store.find('products', item.product_id)!,
      qty: item.qty,
      wait: since(item.preparing_at ?? readyAt),
      total: since(readyAt),
      done,
    };
  });
}

/** Invents the times of past dishes, because the sample history has no kitchen tickets. */
function pastDishes(store: Store, shopRow: Row, sale: Row): Dish[] {
  return linesOf(store, sale).flatMap((line) => {
    const product = store.find('products', line.product_id)!;
    const { station } = routeOf(store, shopRow, product);
    if (!station) return [];
    // A station without a target is treated as having one of 10 minutes, or 600 seconds.
    const target = (station.target_minutes || 10) * 60;
    const wait = (target * (5 + ((line.id * 7) % 20))) / 100;
    const prep = (target * (25 + ((product.id * 13) % 35) + ((line.id * 31) % 37))) / 100;
    return { sale, station, product, qty: line.qty, wait, total: wait + prep, done: true };
  });
}

/**
 * Groups keep the order in which their keys first appear. Keys that are rows are compared by
 * identity, so two copies of the same station would form two groups.
 */
function grouped<Item>(items: Item[], keyOf: (item: Item) => unknown): Item[][] {
  const groups = new Map<unknown, Item[]>();
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item]);
  return [...groups.values()];
}

/**
 * An empty list gives null instead of a division by zero.
 */
const mean = (numbers: number[]) => (numbers.length ? Math.round(sumOf(numbers, Number) / numbers.length) : null);
/**
 * Adds up portions, so one finished dish with a quantity of 3 counts as 3.
 */
const countServed = (dishes: Dish[]) => sumOf(dishes, ({ qty, done }) => (done ? qty : 0));

function timesOf(work: Pick<Dish, 'wait' | 'total' | 'done'>[]) {
  const done = work.filter((each) => each.done);
  // The sort needs the comparison function, because the default one compares numbers as text and
  // puts 1000 before 200.
  const totals = done.map(({ total }) => Math.round(total)).sort((a, b) => a - b);
  // The p90 is the value at nine tenths of the sorted list, rounded up: the 9th of 10 totals, or
  // the last of 3. An empty list has no such entry and gives null.
  return {
    avg_wait_seconds: mean(done.map(({ wait }) => wait)),
    avg_prep_seconds: mean(done.map(({ wait, total }) => total - wait)),
    avg_total_seconds: mean(totals),
    p90_total_seconds: totals[Math.ceil(totals.length * 0.9) - 1] ?? null,
  };
}

function reportOf(all: Dish[]) {
  // A ticket starts with its first dish and ends with its last one.
  const tickets = grouped(all, ({ sale, station }) => `${sale.id}-${station.id}`).map((dishes, index) => {
    // All dishes of a group share the sale and the station, so the first one can speak for the
    // group.
    const [{ sale, station }] = dishes;
    const total = Math.max(...dishes.map((dish) => dish.total));
    const wait = Math.min(...dishes.map((dish) => dish.wait));
    // Without a target a ticket is never late here. With a target of 10 minutes it is late from
    // second 600 on.
    const late = station.target_minutes > 0 && total >= station.target_minutes * 60;
    // The id is only the position in this report, not the id of a kitchen ticket, and it changes
    // with the filters.
    return { id: index + 1, sale, station, dishes, wait, total, late, done: dishes.every(({ done }) => done) };
  });
  // Unfinished tickets count in `tickets` and `late_tickets`, but `timesOf` leaves them out of the
  // averages.
  const countsOf = (some: typeof tickets) => ({
    tickets: some.length,
    late_tickets: some.filter(({ late }) => late).length,
    ...timesOf(some),
  });
  const late = tickets.filter((ticket) => ticket.late).sort((a, b) => b.sale.created_at.localeCompare(a.sale.created_at));
  // Multiplying by 1000 and dividing by 10 after rounding keeps one decimal: 1 late ticket of 3
  // gives 33.3.
  return {
    overall: { ...countsOf(tickets), late_pct: tickets.length ? Math.round((late.length * 1000) / tickets.length) / 10 : null },
    stations: grouped(tickets, ({ station }) => station)
      .sort(([a], [b]) => a.station.sort_order - b.station.sort_order)
      .map((ticketsThere) => ({
        station_id: ticketsThere[0].station.id,
        name: ticketsThere[0].station.name,
        items_done: countServed(ticketsThere.flatMap(({ dishes }) => dishes)),
        ...countsOf(ticketsThere),
      })),
    products: grouped(all, ({ product }) => product).map((dishesOfProduct) => ({
      product_id: dishesOfProduct[0].product.id,
      name: dishesOfProduct[0].product.product_name,
      qty_done: countServed(dishesOfProduct),
      ...timesOf(dishesOfProduct),
    })),
    late: late.map(({ id, sale, station, total, done }) => ({
      ticket_id: id,
      sales_no: sale.sales_no,
      station_name: station.name,
      minutes: Math.ceil(total / 60),
      target_minutes: station.target_minutes,
      still_open: !done,
    })),
  };
}

/** The report on how long the kitchen needs to prepare dishes. */
export const kitchenReport: Domain = (shop) => {
  const { api, store } = shop;
  const history = [...store.rows('sales')];

  api.get('/kitchen-reports/prep-times', (c) => {
    const shopRow = shop.callerBut(c, ['CASHIER'], 'Peran ini tidak boleh melihat laporan dapur').shop;
    const { date_from, date_to, station_id } = c.req.query();
    // Both end dates belong to the period, and the day is taken from the WIB clock. If one of the
    // dates is missing, the comparison fails and no sale matches.
    const inPeriod = (sale: Row) => {
      const day = dayOf(wibClock(Date.parse(sale.created_at)));
      return day >= date_from && day <= date_to;
    };
    const past = history.filter((sale) => sale.shop_id === shopRow.id && isSold(sale) && inPeriod(sale));
    const dishes = [
      ...past.flatMap((sale) => pastDishes(store, shopRow, sale)),
      ...cookedDishes(store, shopRow).filter(({ sale }) => inPeriod(sale)),
    ];
    // The station filter runs before the report is built, so the overall figures also cover just
    // that station.
    return c.json(ok(reportOf(dishes.filter(({ station }) => !station_id || station.id === Number(station_id)))));
  });
};
