/*
 * Sends WhatsApp broadcasts to customer segments, as a simulation. A broadcast goes from draft,
 * possibly through scheduled, to sending, and ends as sent, canceled or paused for lack of quota.
 * Each request under the broadcast path first brings the broadcasts up to date, working out from
 * the start time how many messages should be done by now. Sending draws on a quota per shop, which
 * its broadcasts share.
 */
import { hoursAgo } from '../../data/times';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { customersMatching } from '../customers/segmentMatch';

const BROADCASTS = 'whatsapp-broadcasts';
/** The table with the number of messages that each shop can still send. A shop without a row cannot send broadcasts. */
const QUOTAS = 'whatsapp-quotas';
/** Each broadcast takes this many milliseconds. This is long enough to watch the progress. */
const SENDING_TAKES = 8000;

const BLANK = { status: 'DRAFT', scheduled_at: null, total: 0, sent_count: 0, failed_count: 0, skipped_count: 0 };

function addSamples(store: Store, shopRow: Row) {
  // Segments are taken by position, and the fourth name below is the fourth segment because the
  // gap skips the third. A new order of the sample segments would change who gets which message.
  const [everyone, birthdays, , gold, lapsed] = store.where('customer-segments', 'shop_id', shopRow.id);
  const add = (name: string, segment: Row, message: string, rest: object = {}) =>
    store.add(BROADCASTS, { ...BLANK, shop_id: shopRow.id, name, segment_id: segment.id, message, ...rest });

  store.add(QUOTAS, { shop_id: shopRow.id, left: 1000 });
  // The counts add up to the total: week 5 has 31 sent, 2 failed and 2 skipped, which makes 35.
  for (let week = 1; week <= 8; week += 1)
    add(`Kabar mingguan ${week}`, everyone, `Halo! Ada yang baru di ${shopRow.shop_name} minggu ini. Mampir, yuk.`, {
      status: 'SENT',
      total: 30 + week,
      sent_count: 28 + week - (week % 3),
      failed_count: week % 3,
      skipped_count: 2,
    });
  add('Promo akhir pekan', everyone, 'Sabtu dan Minggu ini diskon 10%.', { status: 'CANCELED', total: 38, sent_count: 9 });
  add('Khusus member Gold', gold, 'Poin dobel sepanjang minggu ini.', { status: 'PAUSED_QUOTA', total: 12, sent_count: 7 });
  add('Kado ulang tahun', birthdays, 'Selamat ulang tahun! Ada kado untukmu di kasir.', {
    status: 'SCHEDULED',
    scheduled_at: hoursAgo(-48),
  });
  add('Kami kangen', lapsed, 'Lama tidak jumpa!\nTunjukkan pesan ini dan dapatkan diskon 15% sampai akhir bulan.');
}

/** Messages to a customer segment. There is no timer: the progress is calculated at each request. */
export const waBroadcasts: Domain = (shop) => {
  const { api, store } = shop;
  // Digital shops get no quota row, and the send route refuses a shop without one.
  for (const shopRow of store.rows('shops')) if (shopRow.shop_type !== 'DIGITAL') addSamples(store, shopRow);

  const quotaOf = (row: Row) => store.where(QUOTAS, 'shop_id', row.shop_id)[0];

  // Fixes the audience at the start: later changes to the segment or its customers don't affect a
  // broadcast under way. A segment that no longer exists gives an empty audience.
  function start(row: Row, at: number) {
    const segment = store.find('customer-segments', row.segment_id);
    const audience = segment ? customersMatching(store, store.find('shops', row.shop_id)!, segment.rules) : [];
    // One flag per customer, in sending order. Those without a phone or who opted out still count
    // in the total and are skipped later.
    const reachable = audience.map((customer) => !!customer.phone && !Number(customer.wa_marketing_opt_out));
    store.change(row, { status: 'SENDING', started_at: new Date(at).toISOString(), total: audience.length, reachable });
  }

  function advance(row: Row) {
    // Starts at the planned time and not at the time of this request, so the progress is the same
    // as if a timer had started it.
    if (row.status === 'SCHEDULED' && Date.parse(row.scheduled_at) <= Date.now()) start(row, Date.parse(row.scheduled_at));
    if (row.status !== 'SENDING') return;
    const quota = quotaOf(row);
    const share = Math.min(1, (Date.now() - Date.parse(row.started_at)) / SENDING_TAKES);
    // Takes the recipients that are due but not handled yet. With 40 recipients, 2 of the 8
    // seconds give a share of 0.25 and the first 10; at 4 seconds the next 10 follow. The slice is
    // taken before the counts change, so the loop can raise them.
    for (const isReachable of row.reachable.slice(row.sent_count + row.skipped_count, Math.floor(row.total * share))) {
      if (!isReachable) row.skipped_count += 1;
      else if (quota.left > 0) {
        // Skipped customers don't use up quota. When it runs out, the rest of the audience stays
        // unhandled and the broadcast pauses with its counts so far.
        quota.left -= 1;
        row.sent_count += 1;
      } else return store.change(row, { status: 'PAUSED_QUOTA' });
    }
    // Reached once the full time has passed and the quota was enough. An empty audience ends up
    // here as well.
    if (share === 1) store.change(row, { status: 'SENT' });
  }

  // Registered before the routes, so that they see current statuses: a cancel, for example, finds
  // a broadcast that has just finished as SENT and refuses it.
  api.use(`/${BROADCASTS}/*`, (_, next) => {
    for (const row of store.rows(BROADCASTS)) advance(row);
    return next();
  });

  function mustBeDraft(row: Row) {
    if (row.status !== 'DRAFT') throw new Refusal(409, 'BROADCAST_NOT_DRAFT', 'Broadcast ini bukan draf lagi');
  }

  api.post(`/${BROADCASTS}/:id/send`, async (c) => {
    const shopRow = shop.caller(c).shop;
    const row = shop.rowFor(shopRow, BROADCASTS, c.req.param('id'));
    const { scheduled_at } = await bodyOf(c);
    mustBeDraft(row);
    // The segment may have gone since the draft was saved, so it is looked up again before
    // sending.
    shop.rowFor(shopRow, 'customer-segments', row.segment_id);
    const quota = quotaOf(row);
    if (!quota) throw new Refusal(200, 'BROADCAST_DISABLED', 'Broadcast belum diaktifkan untuk toko ini');
    if (quota.left <= 0) throw new Refusal(200, 'WA_QUOTA_EXCEEDED', 'Kuota pesan WhatsApp habis');
    // Without a time, sending starts at once. A planned time has to lie in the future, and no
    // quota is set aside for it: messages are deducted as they go out.
    if (!scheduled_at) start(row, Date.now());
    else if (Date.parse(String(scheduled_at)) > Date.now()) store.change(row, { status: 'SCHEDULED', scheduled_at });
    else throw new Refusal(422, 'VALIDATION', 'Jadwal harus di masa depan');
    return c.json(ok(row));
  });

  api.post(`/${BROADCASTS}/:id/cancel`, (c) => {
    const row = shop.rowFor(shop.caller(c).shop, BROADCASTS, c.req.param('id'));
    // A draft has nothing to cancel, and a finished or canceled broadcast can't be canceled again.
    if (!['SCHEDULED', 'SENDING', 'PAUSED_QUOTA'].includes(row.status))
      throw new Refusal(409, 'BROADCAST_NOT_ACTIVE', 'Broadcast ini sudah selesai atau belum dikirim');
    // Only the status changes, so messages already sent stay counted and their quota isn't
    // returned. advance passes over the row from then on.
    return c.json(ok(store.change(row, { status: 'CANCELED' })));
  });

  resource(shop, BROADCASTS, {
    defaults: BLANK,
    check: ({ name, message, segment_id }, before) => {
      // On a change, the stored row has to be a draft still, so the text can't differ from what
      // customers were sent.
      if (before) mustBeDraft(before);
      if (!name || !message || String(message).length > 850 || !store.find('customer-segments', segment_id))
        throw new Refusal(422, 'VALIDATION', 'Nama, segmen dan pesan (paling banyak 850 karakter) harus diisi');
    },
  });
};
