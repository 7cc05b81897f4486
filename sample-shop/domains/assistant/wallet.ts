/*
 * Keeps the prepaid balance that pays for the assistant's answers. Each shop row carries an
 * `ai_wallet` with two pots, the monthly grant and the purchased amount, and `available` is their
 * sum. Charges and payments both go through `book`, which changes the wallet and writes the
 * matching ledger entry together. A purchase starts as a pending order, and the balance grows only
 * when the payment page receives a POST.
 */
import { randomUUID } from 'node:crypto';
import { formatIdr } from '@/lib/numbers/money';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

const OPTIONS = [
  { amount: 25_000, bonus: 0 },
  { amount: 50_000, bonus: 2_500 },
  { amount: 100_000, bonus: 10_000 },
  { amount: 250_000, bonus: 37_500 },
];
const MONTHLY_GRANT = 20_000;
const TURN_PRICE = 150;
export const MODEL = 'contoh-v1';

/** Changes the balance of a shop, and records the change in the ledger. */
function book(
  store: Store,
  shopRow: Row,
  pot: 'grant_remaining' | 'topup_balance',
  entry: { amount: number; [more: string]: unknown },
) {
  // The amount is signed, negative for a charge. The pot and `available` must change by the same
  // amount, or their sum no longer fits.
  const wallet = shopRow.ai_wallet;
  shopRow.ai_wallet = { ...wallet, [pot]: wallet[pot] + entry.amount, available: wallet.available + entry.amount };
  store.add('ai-ledger', { shop_id: shopRow.id, notes: null, model: null, ...entry });
}

/** Uses the monthly allowance first, and then the purchased balance. The balance never becomes negative. */
export function chargeUsage(store: Store, shopRow: Row, price = TURN_PRICE, about = {}) {
  const { unlimited, grant_remaining, topup_balance } = shopRow.ai_wallet;
  if (unlimited) return;
  // With a price of 150, a grant of 100 and 30 purchased, this takes 100 and then 30. The last 20
  // are not charged. A pot that gives nothing gets no ledger entry.
  const granted = Math.min(price, grant_remaining);
  const bought = Math.min(price - granted, topup_balance);
  if (granted) book(store, shopRow, 'grant_remaining', { type: 'DEBIT_GRANT', amount: -granted, model: MODEL, ...about });
  if (bought) book(store, shopRow, 'topup_balance', { type: 'DEBIT_TOPUP', amount: -bought, model: MODEL, ...about });
}

const paymentPage = ({ amount, status }: Row) => `<!doctype html><html lang="id"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Pembayaran contoh</title>
<body style="font:16px system-ui;max-width:24rem;margin:3rem auto;padding:1rem">
<h1>Saldo AI ${formatIdr(amount)}</h1><p>Halaman pembayaran toko contoh: tidak ada uang yang berpindah.</p>
${status === 'pending' ? '<form method="post"><button style="font:inherit;padding:.7rem 2rem">Bayar</button></form>' : '<p><b>Lunas.</b> Tutup halaman ini untuk kembali.</p>'}`;

/** The balance for the assistant. The salon has an unlimited balance, and the rental shop an empty one. */
export const aiWallet: Domain = (shop) => {
  const { api, store } = shop;
  // The shops must already be in the store, because a shop added later would have no wallet.
  for (const shopRow of store.rows('shops')) {
    const unlimited = shopRow.shop_type === 'BOOKING';
    shopRow.ai_wallet = { unlimited, available: MONTHLY_GRANT, grant_remaining: MONTHLY_GRANT, topup_balance: 0 };
    // Charging the whole grant of 20,000 brings this shop to zero.
    if (shopRow.shop_type === 'RENTAL') chargeUsage(store, shopRow, MONTHLY_GRANT, { created_at: hoursAgo(30) });
    if (shopRow.shop_type !== 'RETAIL') continue;
    book(store, shopRow, 'topup_balance', { type: 'TOPUP', amount: 25_000, notes: 'QRIS', created_at: hoursAgo(200) });
    // These charges add up to 2,500 and fit in the grant. The shop ends with 17,500 granted and
    // 25,000 purchased, so 42,500 available.
    for (const [price, hours] of [
      [1_200, 75],
      [850, 26],
      [450, 3],
    ])
      chargeUsage(store, shopRow, price, { created_at: hoursAgo(hours) });
  }

  api.get('/ai-wallet', (c) => c.json(ok(shop.caller(c).shop.ai_wallet)));
  api.get('/ai-wallet/topup-options', (c) => shop.caller(c) && c.json(ok(OPTIONS)));
  api.get('/ai-wallet/ledger', (c) => c.json(ok(store.where('ai-ledger', 'shop_id', shop.caller(c).shop.id).toReversed())));

  api.post('/ai-wallet/topup', async (c) => {
    const shop_id = shop.caller(c).shop.id;
    const { amount, source } = await bodyOf(c);
    // Only the listed amounts are accepted, and the bonus comes from the list and not from the
    // request.
    const option = OPTIONS.find((offered) => offered.amount === amount);
    if (!option) throw invalid('Nominal top up tidak tersedia');
    const { id, status, key } = store.add('ai-topups', { shop_id, ...option, source, status: 'pending', key: randomUUID() });
    // The payment page finds the order by this random key alone, without asking who the caller is.
    return c.json(ok({ payment_url: new URL(`/api/ai-wallet/pay/${key}`, c.req.url).href, order: { id, status } }));
  });
  api.get('/ai-wallet/topup/:id', (c) => {
    const { id, status } = shop.rowFor(shop.caller(c).shop, 'ai-topups', c.req.param('id'));
    return c.json(ok({ id, status }));
  });

  // Replaces the page of the payment provider.
  api.on(['GET', 'POST'], '/ai-wallet/pay/:key', (c) => {
    const [order] = store.where('ai-topups', 'key', c.req.param('key'));
    if (!order) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    // The status check credits an order once: a second POST finds it paid and only shows the page.
    // An order of 100,000 adds 110,000 with its bonus.
    if (c.req.method === 'POST' && order.status === 'pending') {
      store.change(order, { status: 'paid' });
      book(store, store.find('shops', order.shop_id) as Row, 'topup_balance', {
        type: 'TOPUP',
        amount: order.amount + order.bonus,
      });
    }
    return c.html(paymentPage(order));
  });
};
