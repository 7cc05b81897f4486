/*
 * Shows one check-in as a list row with its time, method, branch, pass and outcome. A voided
 * check-in keeps the icon of its original result but in a soft tone, and its chip says that it is
 * voided instead of giving the result. The row decides by itself whether it has a menu, and hands
 * the record to `onPick` when the menu is asked for.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { useShopTimezone } from '@/core/shop/timeZones';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcDateTime } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import '@/texts/customers/checkins';
import type { CheckinRecord } from './api';
import { checkinReasonLabel } from './checkinTexts';

type Props = { row: CheckinRecord; moduleOn: boolean; onPick: (row: CheckinRecord) => void };

export function CheckinRow({ row, moduleOn, onPick }: Props) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const timeZone = useShopTimezone();
  // `||` also replaces an empty name with the word for a guest. The name of the attendee is added
  // if there is one.
  const title = joinWithDots(row.customer?.fullname || t('m1.ck.guest'), row.attendee?.name);
  // Any result other than "OK" is treated as denied, and then the reason gets a line of its own.
  const isOk = row.result === 'OK';
  const tone = isOk ? 'success' : 'danger';
  // The credits are mentioned only above 0, so a check-in that used none does not say "0".
  const credits = num(row.credits_used);
  // A menu needs the module to be on and an accepted check-in that is not voided yet. Tap, long
  // press and the menu button all use this one value, so they are present or absent together.
  const openMenu = moduleOn && isOk && !row.voided_at ? () => onPick(row) : undefined;
  return (
    <BentoRow
      leading={<BentoIconChip icon={isOk ? 'check-square' : 'x-circle'} tone={row.voided_at ? 'soft' : tone} />}
      title={title}
      accessibilityLabel={`${shopWords.checkin} ${title}`}
      wrap
      lines={[
        formatUtcDateTime(row.created_at, locale, timeZone),
        joinWithDots(t(`m1.ck.method.${row.method}`), row.branch?.name),
        joinWithDots(row.pass?.product_name, credits > 0 && t('m1.ck.credits', { n: credits })),
        !isOk && checkinReasonLabel(row.reason, locale),
      ]}
      onPress={openMenu}
      onLongPress={openMenu}
      trailing={
        <View style={styles.end}>
          {row.voided_at ? (
            <StatusChip label={t('m1.ck.voided')} />
          ) : (
            <StatusChip label={t(isOk ? 'm1.ck.result.OK' : 'm1.ck.result.DENIED')} tone={tone} />
          )}
          {openMenu && <CrudRowMenuButton of={title} onPress={openMenu} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ end: { alignItems: 'flex-end', gap: 2 } });
