/*
 * Shows what is known about one pass: a status chip, the reason why it cannot be used now, rows of
 * a label and a value, and the list of holders. The pass comes in through the props. The rows are
 * first built as pairs, with texts from the helpers in passTexts, and the rendering then skips the
 * pairs without a value. Optional fields may be missing, so a missing one leads to a skipped row
 * or a fallback text.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { useShopTimezone } from '@/core/shop/timeZones';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcDateTime } from '@/lib/time/dates';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/customers/passes';
import type { CustomerPass } from './api';
import { DetailSection } from './DetailParts';
import {
  holderNames,
  PASS_STATUS_TONE,
  passCodeLabel,
  passCreditsLine,
  passCustomerName,
  passDateLine,
  passHolderName,
  passReasonLabel,
  passStatusLabel,
} from './passTexts';

export function PassFacts({ pass }: { pass: CustomerPass }) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const timeZone = useShopTimezone();
  const { status, terms, usable, quote, last_checkin_at: lastCheckin } = pass;
  const holders = holderNames(pass, locale);
  // Gives false instead of a text when num turns the cap into 0. With a cap of 2 per day and 0 per
  // week, joinWithDots gets the text for 2 and false.
  const limit = (key: string, n: unknown) => num(n) !== 0 && t(key, { n: num(n) });
  // A service without a name is shown by its id, so id 7 becomes "#7". An empty list joins to an
  // empty text below, which selects the text for a pass that covers everything.
  const coveredNames = rowsOf(pass.scopes).map(({ id, name }) => name || `#${id}`);

  // A value of false, null or '' hides its row. The last check-in and the covered services have a
  // fallback text instead. A cancelled pass shows no remaining value, even if it has a quote.
  const facts: [label: string, value?: string | false | null][] = [
    [t('m1.pass.d.customer'), passCustomerName(pass)],
    [shopWords.holder, passHolderName(pass, locale)],
    [t('m1.pass.d.period'), passDateLine(pass, locale)],
    [t('m1.pass.d.credits'), passCreditsLine(pass, locale)],
    [
      t('m1.pass.d.limits'),
      joinWithDots(limit('m1.pass.d.perDay', terms?.cap_per_day), limit('m1.pass.d.perWeek', terms?.cap_per_week)),
    ],
    [t('m1.pass.d.origin'), passCodeLabel('origin', pass.origin, locale)],
    [t('m1.pass.d.paid'), formatCurrency(pass.price_paid)],
    [t('m1.pass.d.order'), !!pass.origin_sales_id && `#${pass.origin_sales_id}`],
    [
      t('m1.pass.d.lastCheckin', { checkin: shopWords.checkin }),
      lastCheckin ? formatUtcDateTime(lastCheckin, locale, timeZone) : t('m1.pass.d.never'),
    ],
    [t('m1.pass.d.covers'), coveredNames.join(', ') || t('m1.pass.d.coversAll')],
    [t('m1.pass.d.value'), quote && status !== 'CANCELED' && formatCurrency(quote.prorated_value)],
  ];

  // The comparison with false is strict, so a pass without recompute shows no mismatch. Index keys
  // allow two holders with the same name.
  return (
    <>
      <StatusChip label={passStatusLabel(status, locale)} tone={PASS_STATUS_TONE[status]} />
      {!usable?.ok && !!usable?.reason && (
        <Txt v="small">{t('m1.pass.d.usableNo', { reason: passReasonLabel(usable.reason, locale) })}</Txt>
      )}
      <View>{facts.map(([label, value], i) => !!value && <KeyValue key={i} label={label} value={value} />)}</View>
      {pass.recompute?.matches === false && <Txt v="small">{t('m1.pass.d.mismatch')}</Txt>}
      {holders.length > 1 && (
        <DetailSection title={shopWords.holder}>
          {holders.map((name, i) => (
            <Txt key={i} v="smallBold">
              {name}
            </Txt>
          ))}
        </DetailSection>
      )}
    </>
  );
}
