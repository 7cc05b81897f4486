import { fireEvent, screen } from '@testing-library/react-native';
import { intercept, loseResponse } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { StockAdjustmentsScreen } from './adjustments/StockAdjustmentsScreen';
import { PurchaseOrderDetailScreen } from './purchasing/detail/PurchaseOrderDetailScreen';
import { StockTransferDetailScreen } from './transfers/detail/StockTransferDetailScreen';

const { store } = testShop();
const product = (name: string) => store.rows('products').find((row) => row.product_name === name)!;

type Case = {
  name: string;
  /** The URL of the write whose response is lost. */
  address: RegExp;
  /** Opens the page and fills in the form. */
  prepare: () => Promise<unknown>;
  send: () => Promise<unknown>;
  /** The message after the lost response. */
  failure: RegExp;
  /** Changes the form before the user sends it again. */
  editBetween?: () => Promise<unknown>;
  /** The message after the user has sent the form again. */
  outcome: RegExp;
  /** `figure` returns the stock or amount that the write changes. `moves` is the expected change. */
  figure: () => number;
  moves: number;
};

async function fillAdjustment(item: string, qty: string, buttons: string[], reason = /^Rusak \(/) {
  await renderScreen(<StockAdjustmentsScreen />, { path: '/stock-adjustments' });
  for (const name of buttons) await press(name);
  await type('Nama, SKU, atau barcode', item);
  await press(new RegExp(`^${product(item).sku} · `));
  await press('Pilih alasan');
  await press(reason);
  await type('Jumlah', qty);
}

/** Adds a transfer of four pieces from the main branch to the second branch, and opens the page of the transfer. */
async function openTransfer(item: string, status: string) {
  const { id } = store.add('stock-transfers', { shop_id: 1, transfer_no: 'TRF-9', status, from_branch_id: 1, to_branch_id: 2 });
  store.add('stock-transfer-lines', {
    transfer_id: id,
    line_no: 0,
    product_id: product(item).id,
    qty_sent: 4,
    qty_received: null,
  });
  await renderScreen(<StockTransferDetailScreen />, { path: `/stock-transfer-detail?id=${id}` });
}

const adjustment = { address: /stock-adjustments(\/bulk)?$/, send: () => press(/^Simpan/), failure: /^Tidak ada jawaban/ };

const purchase = (number: string) => store.rows('purchase-orders').find((row) => row.po_number === number)!;

async function onPurchase(number: string, action: string, field: string, figure: string) {
  await renderScreen(<PurchaseOrderDetailScreen />, {
    path: `/purchase-order-detail?id=${purchase(number).id}&action=${action}`,
  });
  await type(field, figure);
}

const receipt = {
  address: /receipts$/,
  send: () => press(/^Terima \d/),
  failure: /dihitung dua kali/,
  outcome: /sudah tercatat/,
};

const cases: Case[] = [
  {
    ...adjustment,
    name: 'an adjustment that reduces the stock to 0',
    prepare: async () => {
      await fillAdjustment('Popok Celana', '9', ['Sesuaikan stok']);
      await press('Pilih varian');
      await press('XL isi 26');
    },
    outcome: /XL isi 26: 9 → 0$/,
    figure: () => product('Popok Celana').stock,
    moves: -9,
  },
  {
    ...adjustment,
    name: 'an adjustment whose quantity is changed',
    prepare: () => fillAdjustment('Garam Halus 250 g', '2', ['Sesuaikan stok']),
    editBetween: () => type('Jumlah', '5'),
    outcome: /tidak ikut dicatat/,
    figure: () => product('Garam Halus 250 g').stock,
    moves: -2,
  },
  {
    ...adjustment,
    name: 'a correction that sets a new stock',
    prepare: () => fillAdjustment('Sabun Mandi Batang', '0', ['Sesuaikan stok'], /^Koreksi \(/),
    outcome: /Sabun Mandi Batang: \d+ → 0$/,
    figure: () => product('Sabun Mandi Batang').stock,
    moves: -product('Sabun Mandi Batang').stock,
  },
  {
    ...adjustment,
    name: 'a batch of adjustments',
    prepare: () => fillAdjustment('Santan Kelapa 200 ml', '3', ['Alat lainnya', 'Penyesuaian massal']),
    outcome: /^1 penyesuaian tersimpan/,
    figure: () => product('Santan Kelapa 200 ml').stock,
    moves: -3,
  },
  {
    ...receipt,
    name: 'a goods receipt that completes its order',
    prepare: () => onPurchase('PO-0003', 'receive', 'Jumlah datang', '20'),
    figure: () => product('Gula Pasir 1 kg').stock,
    moves: 20,
  },
  {
    ...receipt,
    name: 'a goods receipt whose quantity is changed',
    prepare: () => onPurchase('PO-0005', 'receive', 'Jumlah datang', '4'),
    editBetween: () => type('Jumlah datang', '6'),
    figure: () => product('Susu Segar 1 L').stock,
    moves: 4,
  },
  {
    name: 'a payment to a supplier',
    address: /payment$/,
    prepare: () => onPurchase('PO-0004', 'payment', 'Total yang sudah dibayar', '100000'),
    send: () => press('Simpan'),
    failure: /mungkin/i,
    outcome: /^Pembayaran dicatat/,
    figure: () => purchase('PO-0004').paid_amount,
    moves: 100_000,
  },
  {
    name: 'a transfer that is sent',
    address: /\/send$/,
    prepare: async () => {
      await openTransfer('Deterjen Bubuk 800 g', 'DRAFT');
      await press('Kirim sekarang');
      await screen.findByText('Kirim transfer ini?');
    },
    // Two buttons have this name: the first is in the dialog, and the second is on the page behind the dialog.
    send: async () => void fireEvent.press(screen.getAllByText('Kirim sekarang')[0]),
    failure: /dihitung dua kali/,
    outcome: /^Transfer dikirim/,
    figure: () => product('Deterjen Bubuk 800 g').branch_stocks[0].stock,
    moves: -4,
  },
  {
    name: 'a transfer that is received',
    address: /\/receive$/,
    prepare: async () => {
      await openTransfer('Deterjen Bubuk 800 g', 'IN_TRANSIT');
      await press('Terima barang');
    },
    send: () => press('Terima semua'),
    failure: /dihitung dua kali/,
    editBetween: () => type('Catatan penerimaan', 'Kardus basah'),
    outcome: /sudah tercatat diterima/,
    figure: () => product('Deterjen Bubuk 800 g').branch_stocks[1].stock,
    moves: 4,
  },
];

test.each(cases)('$name is posted only once if its response is lost and the user sends it again', async (write) => {
  await write.prepare();
  const before = write.figure();
  const restore = intercept(write.address, loseResponse);
  await write.send();
  await screen.findAllByText(write.failure);
  restore();
  expect(write.figure() - before).toBe(write.moves);

  await write.editBetween?.();
  await write.send();
  await screen.findAllByText(write.outcome);
  expect(write.figure() - before).toBe(write.moves);
});
