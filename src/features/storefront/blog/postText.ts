/*
 * Turns a post's stored article and date into the short texts of a list row or dialog.
 */
import { t } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatDay, localDate } from '@/lib/time/dates';
import '@/texts/storefront/storeContent';
import type { BlogPost } from './postsApi';

export const beginsWithDay = (date: string) => /^\d{4}-\d{2}-\d{2}/.test(date);

/** Returns an article in one line, without its Markdown characters. */
export const excerptOf = (article: string | null) => (article ?? '').replace(/[#>*_`~\-[\]()!\s]+/g, ' ').trim();

/**
 * A text that begins with a day skips `Date.parse`, which reads "2026-10-16" as midnight UTC and
 * so could give the 15th in zones west of it. Other readable dates become a local day, and
 * unreadable text is passed on unchanged.
 */
function dateText(date: string, locale: AppLocale): string {
  const instant = beginsWithDay(date) ? Number.NaN : Date.parse(date);
  return formatDay(Number.isNaN(instant) ? date : localDate(instant), locale);
}

/** Returns a text like "Resep · 16 Okt 2026". */
export const bylineOf = ({ blog_categories, date }: Pick<BlogPost, 'blog_categories' | 'date'>, locale: AppLocale) =>
  joinWithDots(
    blog_categories?.category_name || t(locale, 'blogs.noCategory'),
    date ? dateText(date, locale) : t(locale, 'blogs.noDate'),
  );
