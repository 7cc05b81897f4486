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

/** Where an order is not sent, what comes after its payment is called as at the till. */
export const SHIPPING_LABEL: Record<string, typeof STAGE_LABEL.shipping | undefined> = {
  FNB: { id: 'Dimasak', en: 'Cooking' },
  BOOKING: { id: 'Terjadwal', en: 'On schedule' },
  DIGITAL: { id: 'Siap diunduh', en: 'Ready to download' },
  RENTAL: { id: 'Diambil', en: 'Picked up' },
};
