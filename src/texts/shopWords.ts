import { addTexts } from '@/lib/texts';

/** The default words for memberships, check-ins and bookable resources. A shop can replace them. */
const texts = addTexts({
  'm1.word.pass': { id: 'Paket Member', en: 'Membership' },
  'm1.word.passes': { id: 'Paket Member', en: 'Memberships' },
  'm1.word.holder': { id: 'Pemegang', en: 'Holder' },
  'm1.word.checkin': { id: 'Check-in', en: 'Check-in' },
  'm1.word.resource': { id: 'Fasilitas', en: 'Resource' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
