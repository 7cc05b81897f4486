import { addTexts } from '@/lib/texts';

/** The last part of a key is the English name that the back end stores. */
const texts = addTexts({
  'expenses.category.Rent': { id: 'Sewa tempat', en: 'Rent' },
  'expenses.category.Salaries': { id: 'Gaji', en: 'Salaries' },
  'expenses.category.Utilities': { id: 'Listrik, air, internet', en: 'Utilities' },
  'expenses.category.Supplies': { id: 'Perlengkapan', en: 'Supplies' },
  'expenses.category.Marketing': { id: 'Promosi', en: 'Marketing' },
  'expenses.category.Other': { id: 'Lainnya', en: 'Other' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
