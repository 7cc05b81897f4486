/** What the dashboard calls the stages of an order, wherever it shows one. */
export const STAGE_LABEL = {
  waiting: { id: 'Menunggu bayar', en: 'Awaiting payment' },
  paid: { id: 'Dibayar', en: 'Paid' },
  shipping: { id: 'Dikirim', en: 'Shipped' },
  done: { id: 'Selesai', en: 'Completed' },
  cancelled: { id: 'Batal', en: 'Cancelled' },
  expired: { id: 'Kedaluwarsa', en: 'Expired' },
  other: { id: 'Lainnya', en: 'Other' },
};
