/*
 * Saves the reports of customers about a seller or a booking, and lets a manager of the shop work
 * on them. `addReport` writes the row, and `sendReport` adds a notification and an announcement.
 * The routes answer through `reportShown`, which joins the current customer, seller and booking,
 * and tells which actions are possible now. A report is closed by a change of status or by the
 * no-show action, and both use `movedTo`.
 */
import type { Context } from 'hono';
import { NEXT_STATUSES } from '@/features/marketplace/reports/records';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { providerOutcome } from '../bookings/outcomes';
import { lineOf, providerVerdict, saleOf } from '../bookings/standing';
import { managerOf } from '../team/manager';
import { requestedPage } from './sellers';
import { shownSeller } from './verification';

/**
 * Each name is both a query parameter and a column of the report.
 */
const FILTERS = ['status', 'target_type', 'category', 'seller_id'];

const isClosed = (status: unknown) => status === 'RESOLVED' || status === 'DISMISSED';
/**
 * Sets both columns together, so that an open report never keeps a closing time: moving to a
 * status that is not closed resets it to `null`.
 */
const movedTo = (status: unknown) => ({ status, resolved_at: isClosed(status) ? new Date().toISOString() : null });

type Complaint = { category: string; message: string; [column: string]: unknown };
type Subject = { seller: Row } | { booking: Row };

/** Saves a report without notifying the shop. A report about a booking is also about its seller. */
export function addReport(store: Store, about: Subject, complaint: Complaint): Row {
  // A booking supplies its shop, its customer and the seller of its line, or `null` if the line
  // has no seller. A report about a seller has no customer of its own, so the caller has to pass
  // one in the complaint.
  const subject =
    'seller' in about
      ? { shop_id: about.seller.shop_id, target_type: 'SELLER', seller_id: about.seller.id, booking_id: null }
      : {
          ...{ shop_id: about.booking.shop_id, target_type: 'BOOKING', booking_id: about.booking.id },
          ...{ seller_id: lineOf(store, about.booking).seller_id ?? null, customer_id: about.booking.customer_id },
        };
  // The complaint is spread last and can replace the values before it. The samples use this to set
  // a status, a closing time or an older date.
  return store.add('shop-reports', { ...movedTo('OPEN'), outcome: null, resolution_note: null, ...subject, ...complaint });
}

/** Saves a report that a customer sends from the storefront, and notifies the shop. */
export function sendReport(shop: Shop, about: Subject, complaint: Complaint): Row {
  const report = addReport(shop.store, about, complaint);
  const { id, shop_id, message } = report;
  const notification_object = { title: 'Laporan pelanggan baru', description: message };
  // Stored before the announcement, so that a client that reacts to it can already find the
  // notification.
  shop.store.add('notifications', { shop_id, type: 'SHOP-REPORT', reference_id: id, notification_object, recipients_read: null });
  shop.announce(`SHOP-REPORT-${shop_id}`, { report_id: id });
  return report;
}

function bookingShown(store: Store, booking: Row) {
  // The defaults turn an absent column into `null`. JSON would leave out an `undefined` value.
  const { id, booking_date, sales_id, status, no_show_party = null, canceled_by = null } = booking;
  const { product_name } = store.find('products', booking.product_id)!;
  return {
    id,
    product_name,
    booking_date,
    sales_id,
    sales_no: saleOf(store, booking).sales_no,
    status,
    no_show_party,
    canceled_by,
  };
}

function reportShown(store: Store, report: Row): Row {
  // A deleted customer is shown as no reporter, but the report remains.
  const customer = store.find('customers', report.customer_id);
  const seller = store.find('sellers', report.seller_id);
  const booking = store.find('booking_details', report.booking_id);
  // Asked only for an open report about a booking. In other cases `provider_no_show` is `null`,
  // which differs from an action that exists but is not allowed: that one is shown with its
  // `policy`.
  const policy = booking && !isClosed(report.status) && providerVerdict(store, booking, 'no-show');
  // Without a seller, `status` is undefined and the suspension is not available. With one, it
  // needs the same as the route that suspends: an `ACTIVE` seller and a shop with
  // `is_multivendor`.
  const { id, display_name, is_verified, status } = seller ? shownSeller(store, seller) : ({} as Row);
  return {
    ...report,
    reporter:
      customer && !customer.deleted_at
        ? { name: customer.fullname, customer_id: customer.id, email: customer.email, phone: customer.phone }
        : null,
    seller: seller ? { id, display_name, is_verified, status } : null,
    booking: booking ? bookingShown(store, booking) : null,
    actions: {
      suspend_seller: { available: status === 'ACTIVE' && !!store.find('shops', report.shop_id)!.is_multivendor },
      provider_no_show: policy ? { available: policy.allowed, policy } : null,
    },
  };
}

/** Reports of customers about problems with a seller or a booking. */
export const shopReports: Domain = (shop) => {
  const { api, store } = shop;
  const requestedReport = (c: Context) => shop.rowFor(managerOf(shop, c).shop, 'shop-reports', c.req.param('id'));

  api.get('/shop-reports', (c) => {
    const query = c.req.query();
    // An absent or empty parameter does not filter. Query values are text, so the column is
    // converted: seller 7 matches `7`.
    const rows = store
      .where('shop-reports', 'shop_id', managerOf(shop, c).shop.id)
      .filter((row) => FILTERS.every((column) => !query[column] || query[column] === String(row[column])));
    // Puts the latest added report first. The order must be reversed before paging, or each page
    // would only be reversed within itself.
    return c.json(requestedPage(store, c, rows.map((row) => reportShown(store, row)).reverse()));
  });
  api.get('/shop-reports/:id', (c) => c.json(ok(reportShown(store, requestedReport(c)))));

  api.put('/shop-reports/:id', async (c) => {
    const report = requestedReport(c);
    // Leaving out the note keeps the old one, while an explicit `null` clears it.
    const { status, resolution_note = report.resolution_note } = await bodyOf(c);
    // A status without an entry in `NEXT_STATUSES` allows no move. A request without a status
    // skips this check, so the note of a closed report can still be changed.
    if (status && !NEXT_STATUSES[report.status]?.some((next) => next === status))
      throw new Refusal(409, 'INVALID_STATE', 'Status laporan sudah berubah');
    // Spreading `false` adds nothing, so a change of the note alone leaves the status and the
    // closing time as they are.
    return c.json(ok(reportShown(store, store.change(report, { resolution_note, ...(!!status && movedTo(status)) }))));
  });

  api.post('/shop-reports/:id/provider-no-show', async (c) => {
    const report = requestedReport(c);
    // Takes the note for the report out of the body, and the rest goes to `providerOutcome`.
    const { resolution_note = report.resolution_note, ...body } = await bodyOf(c);
    const booking = store.find('booking_details', report.booking_id);
    // Stops a second request from applying the outcome again, because the first one closes the
    // report.
    if (isClosed(report.status)) throw new Refusal(409, 'INVALID_STATE', 'Laporan ini sudah ditutup');
    if (!booking) throw new Refusal(409, 'REPORT_ACTION_UNAVAILABLE', 'Laporan ini bukan tentang booking');
    // Runs before the report is closed. If it throws, the report stays open and the manager can
    // try again.
    const outcome = providerOutcome(shop, booking, 'no-show', body);
    store.change(report, { ...movedTo('RESOLVED'), outcome: 'PROVIDER_NO_SHOW', resolution_note });
    return c.json(ok({ report: reportShown(store, report), outcome }));
  });
};
