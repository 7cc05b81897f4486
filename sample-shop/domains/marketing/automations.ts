/*
 * Lists the automatic messages and lets a shop change them. The texts and defaults live in
 * `AUTOMATIONS`, and a shop has a row only for a message it has changed. `allOf` lays those rows
 * over the defaults on every read, so a new default text reaches each shop that has not saved its
 * own.
 */
import { badRequest, bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { ownRows } from './marketingBook';

const CHANGES = 'marketing-automations';
/**
 * The figures for a message that has none of its own.
 */
const QUIET = { sent: 0, failed: 0, last_error: null };

const AUTOMATIONS = [
  {
    key: 'abandoned_cart',
    label: 'Abandoned cart',
    description: 'Reminds a customer of what is still in their cart.',
    enabled: true,
    template: 'Halo {name}, belanjaanmu di {shop} masih menunggu. Lanjutkan di {link}',
    vars: ['name', 'shop', 'link'],
    config: { delay_hours: 3 },
    stats: { sent: 42, failed: 2, last_error: 'Nomor tidak terdaftar di WhatsApp' },
  },
  {
    key: 'review_request',
    label: 'Review request',
    description: 'Asks for a review some days after an order is completed.',
    enabled: true,
    template: 'Terima kasih, {name}! Bagaimana pesanan {order}? Ceritakan di {link}',
    vars: ['name', 'order', 'link'],
    config: { delay_days: 2 },
    stats: { ...QUIET, sent: 18 },
  },
  {
    key: 'win_back',
    label: 'Win back',
    description: 'Greets customers who have not ordered for a while.',
    template: 'Halo {name}, sudah lama tidak mampir ke {shop}. Ada yang baru, lho!',
    vars: ['name', 'shop'],
    config: { inactive_days: [30, 60] },
  },
  {
    key: 'birthday',
    label: 'Birthday greeting',
    description: 'Sent on the morning of a birthday.',
    template: 'Selamat ulang tahun, {name}! Salam hangat dari {shop}.',
    vars: ['name', 'shop'],
    config: {},
  },
  {
    key: 'pass_expiry',
    label: 'Membership expiry',
    description: 'Tells members that their pass is about to end.',
    template: 'Halo {name}, paket {plan} berakhir pada {date}.',
    vars: ['name', 'plan', 'date'],
    config: { days_before: [7, 1] },
    module: 'passes',
  },
];

/** The automatic messages. They are the same for all shops, so a shop stores only its changes. */
export const automations: Domain = (shop) => {
  const { store } = shop;
  // Undefined until the shop first changes this message. Spreading undefined in `allOf` adds
  // nothing, so the defaults remain.
  const changedBy = (shopRow: Row, key: string) => ownRows(store, CHANGES, shopRow).find((row) => row.key === key);
  // Later parts win: general defaults, then the entry, then the shop's row. `win_back` names no
  // `enabled`, so it is off until a shop switches it on.
  const allOf = (shopRow: Row) =>
    AUTOMATIONS.map((one) => ({ enabled: false, module: null, stats: QUIET, ...one, ...changedBy(shopRow, one.key) }));

  shop.api.get('/marketing/automations', (c) => c.json(ok(allOf(shop.caller(c).shop))));
  shop.api.put('/marketing/automations/:key', async (c) => {
    const shopRow = shop.caller(c).shop;
    const key = c.req.param('key');
    // Checked before anything is stored, so an unknown key never creates a row.
    if (!AUTOMATIONS.some((one) => one.key === key)) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    const { enabled, template, config } = await bodyOf(c);
    // A missing template is fine and means "keep the text". One with only spaces is refused.
    if (template !== undefined && !String(template).trim()) throw badRequest('The message must not be empty');
    // Uses the existing row again, so a second change does not add another row for the same key.
    const row = changedBy(shopRow, key) ?? store.add(CHANGES, { shop_id: shopRow.id, key });
    // `enabled` is written every time, and leaving it out switches the message off. `config` is
    // saved only together with a template, so a body with `config` alone does not change it.
    store.change(row, { enabled: !!enabled, ...(template !== undefined && { template, config }) });
    return c.json(ok(allOf(shopRow).find((one) => one.key === key)));
  });
};
