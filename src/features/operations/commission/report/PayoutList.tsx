import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import '@/texts/operations/commission';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { type CommissionPayout, nameOf } from '../records';
import { AmountLine } from './AmountLine';
import { formatRange } from './periods';

export function PayoutList({ rows }: { rows: CommissionPayout[] }) {
  const t = useT();
  const shopTime = useShopTime();
  const locale = useLocale();
  return rows.map((payout) => {
    const days = formatRange({ from: payout.period_from, to: payout.period_to }, locale);
    return (
      <View key={payout.id}>
        <AmountLine amount={payout.amount}>
          <Txt v="bodyBold" numberOfLines={1}>
            {nameOf(payout)}
          </Txt>
        </AmountLine>
        <Txt v="small">
          {t('commission.payout.line', { ...days, by: payout.paid_by_name || '-', when: shopTime(payout.paid_at) })}
        </Txt>
        {!!payout.note && <Txt v="small">{payout.note}</Txt>}
      </View>
    );
  });
}
