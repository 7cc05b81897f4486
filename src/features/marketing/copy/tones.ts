import type { AppLocale } from '@/lib/texts';

export type Tone = 'friendly' | 'urgent' | 'luxury' | 'playful' | 'formal';

export const TONE_OPTIONS: { value: Tone; label: string }[] = [
  { value: 'friendly', label: 'Friendly' },
  { value: 'urgent', label: 'Urgent' },
  { value: 'luxury', label: 'Luxury' },
  { value: 'playful', label: 'Playful' },
  { value: 'formal', label: 'Formal' },
];

export const LANGUAGE_OPTIONS: { value: AppLocale; label: string }[] = [
  { value: 'id', label: 'Bahasa Indonesia' },
  { value: 'en', label: 'English' },
];

export const toneOr = (tone: string | undefined, fallback: Tone): Tone =>
  TONE_OPTIONS.find(({ value }) => value === tone)?.value ?? fallback;

export const CAPTION_OPENERS: Record<AppLocale, Record<Tone, string[]>> = {
  id: {
    friendly: ['Halo! ✨', 'Kabar baik nih 😍', 'Buat kamu yang lagi cari'],
    urgent: ['⏰ TERBATAS!', 'Jangan sampai nyesel 🔥', 'Stok menipis!'],
    luxury: ['Hadir eksklusif ✨', 'Kemewahan yang layak kamu miliki', 'Elegan & premium'],
    playful: ['Psst… 👀', 'Bahaya, bikin nagih! 🤩', 'Auto checkout deh'],
    formal: ['Kami dengan bangga menghadirkan', 'Penawaran spesial untuk Anda', 'Perkenalkan'],
  },
  en: {
    friendly: ['Hey there! ✨', 'Good news 😍', 'For everyone looking for'],
    urgent: ['⏰ LIMITED!', "Don't miss out 🔥", 'Almost sold out!'],
    luxury: ['Introducing, exclusively ✨', 'Luxury you deserve', 'Elegant & premium'],
    playful: ['Psst… 👀', 'Warning: highly addictive 🤩', 'Instant add-to-cart'],
    formal: ['We proudly present', 'A special offer for you', 'Introducing'],
  },
};

export const CTA_BY_TONE: Record<AppLocale, Record<Tone, string>> = {
  id: {
    friendly: 'Yuk cek sekarang',
    urgent: 'Buruan sebelum kehabisan!',
    luxury: 'Miliki sekarang',
    playful: 'Gaskeun checkout',
    formal: 'Pesan sekarang',
  },
  en: {
    friendly: 'Check it out now',
    urgent: "Hurry before it's gone!",
    luxury: 'Make it yours today',
    playful: 'Go grab yours',
    formal: 'Order now',
  },
};
