import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { isSold } from '../../books/saleRecords';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { managerOf } from '../team/manager';
import { balanceOf, bookEntry, ownedShop } from './sellerBook';

const MOVES = {
  approve: { from: ['REQUESTED'], to: 'APPROVED' },
  pay: { from: ['APPROVED'], to: 'PAID' },
  reject: { from: ['REQUESTED', 'APPROVED'], to: 'REJECTED' },
};

const sumIn = (rows: readonly Row[], statuses: string[]): number =>
  sumOf(rows, (row) => (statuses.includes(row.status) ? row.amount : 0));

/** Returns the income from paid orders, minus all approved and paid withdrawals of the shop and its sellers. */
export function shopBalance(store: Store, shopRow: Row): number {
  const of = (table: string) => store.where(table, 'shop_id', shopRow.id);
  const takings = sumOf(of('sales'), (sale) => (isSold(sale) ? sale.gross_total - sale.refunded_amount : 0));
  return takings - sumIn([...of('withdrawals'), ...of('seller-withdrawals')], ['APPROVED', 'PAID']);
}

/** Subtracts approved payouts, because the available balance contains them until they are paid. */
const withdrawableOf = (store: Store, sellerId: number): number =>
  balanceOf(store, sellerId).available - sumIn(store.where('seller-withdrawals', 'seller_id', sellerId), ['APPROVED']);

export const askPayout = (store: Store, seller: Row, amount: number, fields: Record<string, unknown> = {}): Row =>
  store.add('seller-withdrawals', {
    ...{ shop_id: seller.shop_id, seller_id: seller.id, amount, status: 'REQUESTED' },
    ...{
      bank_name: 'BCA',
      bank_account_name: seller.display_name,
      bank_account_number: String(5_270_318_840 + seller.id * 1117),
    },
    ...{ bank_verified: true, payout_channel: 'OWNER', payout_ref: null, rejected_reason: null, failure_reason: null },
    ...fields,
  });

export function bookPayout(store: Store, { seller_id, amount, payout_ref }: Row) {
  bookEntry(store, store.find('sellers', seller_id)!, 'WITHDRAWAL', -amount, { notes: payout_ref });
}

/** The withdrawals of the shop, and the payouts to its sellers. */
export const withdrawals: Domain = (shop) => {
  const { api, store } = shop;
  store.link('seller-withdrawals', { sellers: one('sellers', 'seller_id') });

  function list(c: Context, table: string, shown = (row: Row) => row) {
    const rows = store.where(table, 'shop_id', managerOf(shop, c).shop.id).map(shown);
    const { data, metadata } = listRows(store, table, rows, new URL(c.req.url).searchParams);
    return c.json(ok(data, { metadata }));
  }
  api.get('/withdrawals', (c) => list(c, 'withdrawals'));
  api.get('/seller-withdrawals', (c) =>
    list(c, 'seller-withdrawals', (row) => ({ ...row, available: withdrawableOf(store, row.seller_id) })),
  );
  api.get('/withdrawals/current-balance', (c) => {
    const balance = shopBalance(store, managerOf(shop, c).shop);
    return c.json(ok({ owner_available: balance, current_balance: balance }));
  });

  function checkApproval(shopRow: Row, { seller_id, amount, bank_verified }: Row) {
    if (bank_verified === false) throw new Refusal(409, 'BANK_NOT_VERIFIED', 'Rekening tujuan belum terverifikasi');
    if (seller_id && amount > withdrawableOf(store, seller_id))
      throw new Refusal(409, 'INSUFFICIENT_BALANCE', 'Saldo penjual tidak cukup');
    if (amount > shopBalance(store, shopRow)) throw new Refusal(409, 'INSUFFICIENT_BALANCE', 'Saldo toko tidak cukup');
  }

  for (const [table, method] of Object.entries({ withdrawals: 'POST', 'seller-withdrawals': 'PUT' }))
    for (const [move, { from, to }] of Object.entries(MOVES))
      api.on(method, `/${table}/:id/${move}`, async (c) => {
        const shopRow = ownedShop(shop, c);
        const row = shop.rowFor(shopRow, table, c.req.param('id'));
        const { rejected_reason = null, payout_ref = null } = await bodyOf(c);
        if (!from.includes(row.status)) throw new Refusal(409, 'INVALID_STATE', 'Status permintaan ini sudah berubah');
        if (move === 'approve') checkApproval(shopRow, row);
        if (move === 'reject' && !rejected_reason) throw invalid('Alasan wajib diisi');
        store.change(row, { status: to, rejected_reason, payout_ref });
        if (move === 'pay' && row.seller_id) bookPayout(store, row);
        return c.json(ok(row));
      });
};
