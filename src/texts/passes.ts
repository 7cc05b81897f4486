import { addTexts } from '@/lib/texts';

/** The customers' membership passes; "plan" is what a text calls one where the shop's own word does not fit in. */
addTexts({
  'm1.pass.dateInvalid': { id: 'Tulis dengan format TTTT-BB-HH', en: 'Use YYYY-MM-DD' },
  'm1.pass.refundNote': {
    id: 'Pengembalian dana membatalkan paket ini. Nilai yang tersisa: {{amount}}',
    en: 'Refunding it cancels the plan. Value left now: {{amount}}',
  },
  'm1.pass.gr.reasonPh': { id: 'mis. hadiah, kompensasi', en: 'e.g. Prize, compensation' },
  'm1.pass.gr.done': { id: 'Sudah diberikan', en: 'Given' },
});
