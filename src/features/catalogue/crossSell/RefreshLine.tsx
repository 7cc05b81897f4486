/*
 * Shows the time of the last calculation next to a button that starts a new one. The parent
 * supplies the wording around the time and decides how success and failure are reported. One guard
 * covers the whole run, including the re-reading of the queries that follows the request.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { formatUtcInZone } from '@/lib/time/dates';
import '@/texts/catalogue/crossSell';
import { useRefreshSuggestionsMutation } from './api';
import { crossSellErrorMessage } from './errors';

type Props = {
  /** Contains the time of the last calculation. Undefined until this time has loaded. */
  meta?: { computed_at?: string | null };
  /**
   * Receives the time already formatted in the shop's time zone, and is called only if there is a
   * time.
   */
  describe: (date: string) => string;
  /**
   * Runs inside the guarded action, before the request is sent.
   */
  onStart?: () => void;
  onDone: (text: string) => void;
  onFail: (text: string) => void;
};

/** Says when the suggestions were last calculated. The button recalculates them. */
export function RefreshLine({ meta, describe, onStart, onDone, onFail }: Props) {
  const t = useT();
  const zone = useShopTimezone();
  const locale = useLocale();
  const refreshSuggestions = useRefreshSuggestionsMutation();
  const { busy, run } = useOneAtATime();

  const refresh = () =>
    run(async () => {
      onStart?.();
      // This resolves after the cross-sell queries on screen have been read again, so the success
      // text does not come before the new data. An error in any step above or below goes to onFail
      // instead.
      const { pairs, total_orders } = await refreshSuggestions();
      onDone(t('crossSell.refreshed', { pairs, orders: total_orders }));
    }).catch((error) => onFail(crossSellErrorMessage(error, locale)));

  return (
    <View style={styles.line}>
      <Txt v="small" style={styles.text}>
        {meta && (meta.computed_at ? describe(formatUtcInZone(meta.computed_at, locale, zone)) : t('crossSell.neverComputed'))}
      </Txt>
      <Button
        size="sm"
        variant="soft"
        label={t(busy ? 'crossSell.refreshing' : 'crossSell.refresh')}
        disabled={busy}
        onPress={refresh}
      />
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: 10 }, text: { flex: 1 } });
