/*
 * Adds sample withdrawals in several states for each shop that has money and a bank account, and
 * payouts for two sellers. The amounts are shares of the balances at that moment, so the sales and
 * the ledger entries of the sellers must exist before this runs.
 */
import { formatShopDateTime } from '@/lib/time/dates';
import { hoursAgo } from '../../data/times';
import type { Domain } from '../../shop';
import type { Row } from '../../store';
import { balanceOf } from './sellerBook';
import { askPayout, bookPayout, shopBalance } from './withdrawals';

/**
 * Hours before now, share of the balance, and status, from the oldest to the newest.
 */
const SHOP_WITHDRAWALS: [hours: number, share: number, status: string][] = [
  [24 * 20, 0.2, 'PAID'],
  [24 * 13, 0.12, 'REJECTED'],
  [24 * 9, 0.15, 'PAID'],
  [50, 0.1, 'APPROVED'],
  [4, 0.18, 'REQUESTED'],
];

/**
 * Rounds up to whole thousands: a share of 0.2 of 123,400 is 24,680 and becomes 25,000.
 */
const shareOf = (balance: number, share: number) => Math.ceil((balance * share) / 1000) * 1000;

const requestTimes = (shopRow: Row, hours: number) => {
  const created_at = hoursAgo(hours);
  return { created_at, requested_at: formatShopDateTime(created_at, shopRow.timezone, 'id') };
};

/** Adds withdrawals of the shops, and payouts to two sellers. */
export const payoutSamples: Domain = ({ store }) => {
  for (const shopRow of store.rows('shops')) {
    // Read once before the rows are added, so that all five shares refer to the same balance.
    // Together they take about 75 percent of it, plus the rounding.
    const balance = shopBalance(store, shopRow);
    const [account] = store.where('bank-accounts', 'shop_id', shopRow.id);
    if (!account || balance <= 0) continue;
    const bank_name = store.find('mst-banks', account.bank_id)!.code.toUpperCase();
    const to = { bank_name, bank_account_name: account.account_name, bank_account_number: account.account_no };
    for (const [hours, share, status] of SHOP_WITHDRAWALS)
      store.add('withdrawals', {
        shop_id: shopRow.id,
        amount: shareOf(balance, share),
        status,
        ...to,
        ...requestTimes(shopRow, hours),
      });
  }

  const [ujang, sari] = ['Camilan Mang Ujang', 'Dapur Bu Sari'].map((name) => store.where('sellers', 'display_name', name)[0]);
  const payouts: [seller: Row, hours: number, share: number, fields?: object][] = [
    [sari, 24 * 12, 0.1, { status: 'CANCELED' }],
    [sari, 24 * 8, 0.3, { status: 'REJECTED', rejected_reason: 'Nama rekening tidak sesuai dengan KTP.' }],
    [ujang, 70, 0.3, { status: 'PAID', payout_ref: 'TRF-88213407' }],
    [sari, 40, 0.25, { status: 'APPROVED' }],
    [sari, 20, 0.4, { bank_name: 'BRI', bank_account_number: '034101000743502', bank_verified: false }],
    [ujang, 3, 0.5],
  ];
  for (const [seller, hours, share, fields] of payouts) {
    // Unlike the shops above, the balance is read again for each payout. If Ujang has 100,000
    // available, the paid payout takes 30,000, and the last one asks for half of the remaining
    // 70,000, which is 35,000.
    const amount = shareOf(balanceOf(store, seller.id).available, share);
    const payout = askPayout(store, seller, amount, { ...requestTimes(store.find('shops', seller.shop_id)!, hours), ...fields });
    // Only a paid payout reaches the ledger. The others leave `available` as it is.
    if (payout.status === 'PAID') bookPayout(store, payout);
  }
};
