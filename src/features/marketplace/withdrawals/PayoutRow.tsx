/*
 * Shows one payout request as a menu row, with its amount, status, bank account, dates and the
 * seller's balance. The texts come from the helpers in `payoutRows` and `rules`, and this
 * component mainly decides colours and order. Waiting requests stand out in the warning colour.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import type { SellerBalance } from '../sellers/records';
import { balanceLine, isPending, payoutLine, sellerName, statusLabel, warningLine } from './payoutRows';
import type { SellerWithdrawal } from './records';
import { bankLine, STAGE_TONES, statusOf } from './rules';

/**
 * The balances are keyed by seller id as text, so the row converts its numeric id before the
 * lookup. Without balances, or without an entry for the seller, `balanceLine` receives undefined.
 */
type Props = MenuRowProps<SellerWithdrawal> & { balances?: Record<string, SellerBalance | undefined> };

/** The amount and the status have their own line, to leave enough room for the account number. */
export function PayoutRow({ balances, ...props }: Props) {
  const locale = useLocale();
  const zone = useShopTimezone();
  const { color } = useUi();
  const { row } = props;
  // Waiting is tested before the stage when the icon gets its tone, so the success tone needs a
  // paid request that is not waiting. The warning text is in the warning colour while the request
  // waits and in the danger colour afterwards.
  const [name, stage, isWaiting, warning] = [sellerName(row, locale), statusOf(row), isPending(row), warningLine(row, locale)];
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="credit-card" tone={isWaiting ? 'warning' : stage === 'paid' ? 'success' : 'soft'} />}
      title={name}
      accessibilityLabel={`${name} ${formatCurrency(row.amount)}`}
      lines={[
        <View key="amount" style={styles.amount}>
          <Txt v="smallBold" color={isWaiting ? color.warning : color.text}>
            {formatCurrency(row.amount)}
          </Txt>
          <StatusChip label={statusLabel(row, locale)} tone={STAGE_TONES[stage]} />
        </View>,
        bankLine(row),
        payoutLine(row, locale, zone),
        balanceLine(balances?.[String(row.seller_id)], locale),
        !!warning && (
          <Txt key="warning" v="small" numberOfLines={2} color={isWaiting ? color.warning : color.danger}>
            {warning}
          </Txt>
        ),
      ]}
    />
  );
}

/**
 * The status chip moves to a second line if a long amount leaves no room beside it.
 */
const styles = StyleSheet.create({
  amount: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginBottom: 2 },
});
