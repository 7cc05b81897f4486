import { View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { formatIdr } from '@/lib/numbers/money';
import { Tile, tileRow } from '@/ui/tiles/Tile';
import '@/texts/operations/commission';
import type { CommissionTotals } from '../records';

export function TotalsTiles({ totals: { earned, reversed, net, paid, balance_owed } }: { totals: CommissionTotals }) {
  const t = useT();
  const { color } = useUi();
  return (
    <View style={tileRow}>
      <Tile label={t('commission.totals.earned')} value={formatIdr(earned)} />
      <Tile label={t('commission.totals.reversed')} value={formatIdr(reversed)} color={reversed > 0 ? color.danger : undefined} />
      <Tile label={t('commission.totals.net')} value={formatIdr(net)} />
      <Tile label={t('commission.totals.paid')} value={formatIdr(paid)} />
      <Tile
        label={t('commission.totals.owed')}
        value={formatIdr(balance_owed)}
        color={balance_owed > 0 ? color.warning : undefined}
      />
    </View>
  );
}
