import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { formatQty } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcAsWib } from '@/lib/time/dates';
import { BentoTile, useBentoPalette } from '@/ui/bento/BentoTile';
import '@/texts/stock/counts';
import { OpnameStatusChip } from '../OpnameStatusChip';
import { isOpnameOpen, opnameName, progressOf, type StockOpnameRecord } from '../records';

export function SessionHeader({ opname }: { opname: StockOpnameRecord }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const { status } = opname;
  const tone = status === 'FINALIZED' ? 'success' : isOpnameOpen(status) ? 'accent' : 'surface';
  const { fg, chip } = useBentoPalette(tone);
  const { counted, total } = progressOf(opname);
  const share = total > 0 ? Math.min(counted / total, 1) : 0;
  return (
    <BentoTile
      tone={tone}
      icon="check-square"
      label={opnameName(opname)}
      value={formatQty(counted, locale)}
      unit={t('opname.ofTotal', { total: formatQty(total, locale) })}
      caption={joinWithDots(opname.code, formatUtcAsWib(opname.created_at, locale))}
      trailing={
        // In dark mode, the chip is transparent, so without a background its text would be hard to read on a coloured tile.
        <View style={[styles.backing, { backgroundColor: color.surface }]}>
          <OpnameStatusChip status={status} />
        </View>
      }
    >
      <View style={[styles.track, { backgroundColor: chip }]}>
        <View style={[styles.fill, { backgroundColor: fg, width: `${share * 100}%` }]} />
      </View>
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  backing: { borderRadius: 999 },
  track: { height: 6, borderRadius: 3, marginTop: 8, overflow: 'hidden' },
  fill: { height: 6, borderRadius: 3 },
});
