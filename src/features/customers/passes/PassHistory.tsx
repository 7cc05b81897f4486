/*
 * Shows the freezes of a pass and the entries of its ledger in two sections, and leaves out a
 * section that has no rows. Both lists come from the pass in the props, and the helpers in
 * passTexts turn codes and changes into texts.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay, formatUtcDateTime } from '@/lib/time/dates';
import '@/texts/customers/passes';
import type { CustomerPass, PassFreeze, PassLedgerEntry } from './api';
import { DetailLine, DetailSection } from './DetailParts';
import { allowsFreezing, daysOfFreeze } from './passRules';
import { freezeAllowance, ledgerLine, passCodeLabel } from './passTexts';

const MOST_ENTRIES = 30;

export function PassHistory({ pass }: { pass: CustomerPass }) {
  const t = useT();
  const locale = useLocale();
  const freezes = rowsOf(pass.freezes);
  // Nothing is sorted here: the first 30 entries are kept in the order in which they arrive. Of 45
  // entries, the last 15 are not shown.
  const entries = rowsOf(pass.ledger).slice(0, MOST_ENTRIES);
  // The number of days comes from daysOfFreeze and not directly from the days field, so a change
  // to how days are counted belongs in passRules.
  const range = (freeze: PassFreeze) =>
    t('m1.pass.freeze.range', {
      from: formatDay(freeze.starts_on, locale),
      to: formatDay(freeze.ends_on, locale),
      n: daysOfFreeze(freeze),
    });
  return (
    <>
      {freezes.length > 0 && (
        <DetailSection title={t('m1.pass.d.freezes')}>
          {allowsFreezing(pass) && <Txt v="small">{freezeAllowance(pass, locale)}</Txt>}
          {freezes.map((freeze) => (
            <DetailLine key={freeze.id} text={range(freeze)} bold>
              <Txt v="small">{passCodeLabel('freeze', freeze.status, locale)}</Txt>
            </DetailLine>
          ))}
        </DetailSection>
      )}
      {entries.length > 0 && (
        <DetailSection title={t('m1.pass.d.history')}>
          {entries.map((entry) => (
            <Entry key={entry.id} entry={entry} />
          ))}
        </DetailSection>
      )}
    </>
  );
}

/**
 * The name of the person who made the change appears only next to a reason. An entry with an actor
 * but no reason shows neither, and an empty change line is left out.
 */
function Entry({ entry }: { entry: PassLedgerEntry }) {
  const locale = useLocale();
  const timeZone = useShopTimezone();
  const change = ledgerLine(entry, locale);
  return (
    <View>
      <DetailLine text={passCodeLabel('ledger', entry.type, locale)} bold>
        <Txt v="tiny">{formatUtcDateTime(entry.created_at, locale, timeZone)}</Txt>
      </DetailLine>
      {!!change && <Txt v="small">{change}</Txt>}
      {!!entry.reason && (
        <Txt v="small" numberOfLines={2}>
          {joinWithDots(entry.reason, entry.actor_name)}
        </Txt>
      )}
    </View>
  );
}
