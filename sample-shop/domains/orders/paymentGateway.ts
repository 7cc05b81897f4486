import { qrSvg } from '@/lib/barcode/qr';
import { formatClock, MINUTE, wibClock } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { changeSaleStatus } from '../../books/saleRecords';
import { listRows } from '../../list';
import { type Domain, ok } from '../../shop';
import { one, type Row, type Store } from '../../store';

const [VIRTUAL_ACCOUNT, BY_LINK, AUTOMATIC_QRIS] = [9, 10, 11];
/** The milliseconds after which a simulated customer pays a QRIS code. */
export const QRIS_PAID_AFTER = 8000;

const BANKS = [
  { name: 'Bank Central Asia', code: 'bca' },
  { name: 'Bank Rakyat Indonesia', code: 'bri' },
  { name: 'Bank Mandiri', code: 'mandiri' },
  { name: 'Bank Negara Indonesia', code: 'bni' },
];

const methodOf = (store: Store, sale: Row): number => store.find('payments', sale.payment_id)?.mst_payment_id;

/** Returns the payment data of the gateway, or null if the customer pays the shop directly. */
export function trxOf(store: Store, sale: Row) {
  const method = methodOf(store, sale);
  const end = Date.parse(sale.created_at) + (method === VIRTUAL_ACCOUNT ? 24 * 60 : 15) * MINUTE;
  const expired_at = formatClock(wibClock(end), 'YYYY-MM-DD HH:mm:00', 'id');
  if (method === VIRTUAL_ACCOUNT)
    return { expired_at, bank: sale.metadata?.bank ?? 'bca', va_number: `88081${String(sale.id).padStart(8, '0')}` };
  if (method === BY_LINK) return { expired_at, deeplink_redirect_url: `https://pay.korvanta.test/${sale.sales_no}` };
  if (method !== AUTOMATIC_QRIS) return null;
  return { expired_at, qr_url: `data:image/svg+xml;base64,${btoa(qrSvg(`QRIS ${sale.sales_no} ${sale.total_price}`, 240, 4))}` };
}

/** The bank accounts of the shops, and an automatic QRIS that a simulated customer pays after a few seconds. */
export const paymentGateway: Domain = (shop) => {
  const { api, store } = shop;
  const banks = BANKS.map((bank) => store.add('mst-banks', { ...bank, logo_url: null }));
  for (const shopRow of store.rows('shops'))
    for (const [i, account_no] of ['8830012345', '002101000777501'].entries())
      store.add('bank-accounts', { shop_id: shopRow.id, bank_id: banks[i].id, account_no, account_name: shopRow.shop_name });
  store.link('bank-accounts', { banks: one('mst-banks', 'bank_id') });

  api.get('/pos/bank-accounts', (c) => {
    const query = new URL(c.req.url).searchParams;
    query.set('$relations', '[banks]');
    const kept = store.live('bank-accounts', 'shop_id', shop.caller(c).shop.id);
    const { data, metadata } = listRows(store, 'bank-accounts', kept, query);
    return c.json(ok(data, { metadata }));
  });

  onOrder(shop, {
    placed({ shopRow }, sale) {
      if (methodOf(store, sale) !== AUTOMATIC_QRIS) return;
      const pay = () => sale.status === 'PAYMENT-WAITING' && changeSaleStatus(shop, shopRow, sale, 'PAID');
      // The timer must not keep the process alive.
      (setTimeout(pay, QRIS_PAID_AFTER) as unknown as Partial<NodeJS.Timeout>).unref?.();
    },
  });
};
