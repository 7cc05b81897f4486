/*
 * Prepares the text lines that the document block and the queue row share, so that both show the
 * same upload date, revision and validity.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { todayInZone } from '@/lib/time/dates';
import { useShopTime } from '@/ui/hooks/useShopTime';
import '@/texts/marketplace/sellerDocuments';
import type { SellerDocument } from './api';
import { documentValidity } from './rules';

/** The upload date and the validity of a document, in the shop's time zone. */
export function useDocumentLines(document: SellerDocument) {
  const locale = useLocale();
  const zone = useShopTimezone();
  const shopTime = useShopTime();
  // Prefers the last update, since a document can be replaced, and uses the creation date if there
  // is none.
  const date = shopTime(document.updated_at || document.created_at);
  return {
    uploaded: `${t(locale, 'r18.ver.uploaded', { date })} · ${t(locale, 'r18.ver.revision', { n: document.revision ?? '-' })}`,
    validity: documentValidity(document, todayInZone(zone), locale),
  };
}
