import { addTexts } from '@/lib/texts';

/** The default word for a person who attends a booking. A shop can choose its own word. */
const texts = addTexts({
  'r19.att.default': { id: 'Peserta', en: 'Attendee' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
