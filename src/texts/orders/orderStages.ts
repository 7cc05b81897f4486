/**
 * Names the stages of an order in Indonesian and English, for other modules to share.
 * SHIPPING_LABEL gives some shop types their own wording for the shipping stage: FNB yields
 * “Cooking”. A type with no entry yields undefined, so a reader needs STAGE_LABEL.shipping as the
 * fallback.
 */
export const STAGE_LABEL = {
  waiting: { id: 'Menunggu bayar', en: 'Awaiting payment' },
  paid: { id: 'Dibayar', en: 'Paid' },
  shipping: { id: 'Dikirim', en: 'Shipped' },
  done: { id: 'Selesai', en: 'Completed' },
  cancelled: { id: 'Batal', en: 'Cancelled' },
  expired: { id: 'Kedaluwarsa', en: 'Expired' },
  other: { id: 'Lainnya', en: 'Other' },
};

/** The names that some shop types use instead of "Shipped". */
export const SHIPPING_LABEL: Record<string, typeof STAGE_LABEL.shipping | undefined> = {
  FNB: { id: 'Dimasak', en: 'Cooking' },
  BOOKING: { id: 'Terjadwal', en: 'On schedule' },
  DIGITAL: { id: 'Siap diunduh', en: 'Ready to download' },
  RENTAL: { id: 'Diambil', en: 'Picked up' },
};
