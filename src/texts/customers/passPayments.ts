import { addTexts } from '@/lib/texts';

/** Texts for bookings and orders that a customer pays with a pass. */
const texts = addTexts({
  'm1.rd.setTitle': { id: 'Membayar booking dengan paket', en: 'Paying bookings with a plan' },
  'm1.rd.forfeits': {
    id: 'Kredit hangus bila pelanggan tidak datang',
    en: "The credit is used up when the customer doesn't come",
  },
  'm1.rd.forfeitsHint': {
    id: 'Nonaktif: kredit kembali bila pelanggan tidak datang.',
    en: 'Off: the credit comes back on a no-show.',
  },
  'm1.rd.paidWith': { id: 'Dibayar dengan {{pass}}', en: 'Paid with {{pass}}' },
  'm1.rd.restore': { id: 'Kembalikan kreditnya', en: 'Give the credit back' },
  'm1.rd.keep': { id: 'Tetap pakai kreditnya', en: 'Keep the credit' },
  'm1.rd.restoreHint': {
    id: 'Pesanan dibatalkan dan kredit paket dikembalikan.',
    en: 'The order is canceled and the plan gets its credit back.',
  },
  'm1.rd.keepHint': {
    id: 'Booking dibatalkan; pesanan tetap lunas dan kredit tetap terpakai.',
    en: 'The booking is canceled; the order stays paid and the credit stays used.',
  },
  'm1.rd.coveredLine': { id: 'Dibayar dengan {{pass}} ({{amount}})', en: 'Paid with {{pass}} ({{amount}})' },
  'm1.rd.coveredTotal': { id: 'Dibayar dengan {{pass}}', en: 'Paid with {{pass}}' },
  'm1.rd.systemMethod': {
    id: 'Dipakai otomatis bila paket membayar seluruh pesanan',
    en: 'Used automatically when a plan pays the whole order',
  },
  'm1.rd.status.USED': { id: 'Kredit terpakai', en: 'Credit used' },
  'm1.rd.status.RESTORED': { id: 'Kredit dikembalikan', en: 'Given back' },
  'm1.rd.status.FORFEITED': { id: 'Kredit hangus', en: 'Used up' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
