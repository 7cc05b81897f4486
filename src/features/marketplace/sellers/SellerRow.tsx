/*
 * Draws one seller of the list as a menu row with a name, lines of text and status chips. It
 * combines the seller's record with the balances, which are looked up by seller id, and the shop's
 * defaults, which feed the commission. Balances and defaults are optional, so the row can be drawn
 * before they have arrived. A line that does not apply is passed to `MenuRow` as a falsy value.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { normalizeSellerStatus } from '@/core/shop/options';
import { isOn } from '@/lib/net/flags';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoThumb } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/marketplace/sellers';
import '@/texts/marketplace/sellerWords';
import type { SellerRecord } from './records';
import {
  commissionText,
  effectiveCommission,
  type indexBalances,
  isAwaitingEmail,
  type ShopDefaults,
  sellerStatusKey,
} from './rules';
import { useSellerShopType } from './useSellerTerms';
import { VerifiedBadge } from './VerifiedBadge';

/**
 * Looked up with the result of `normalizeSellerStatus`, not with the raw status, so a new
 * normalized status needs a tone here as well.
 */
const TONES = { ACTIVE: 'success', PENDING: 'warning', SUSPENDED: 'danger', REJECTED: 'neutral' } as const;

type Props = MenuRowProps<SellerRecord> & { balances?: ReturnType<typeof indexBalances>; defaults?: ShopDefaults | null };

export function SellerRow({ balances, defaults, ...props }: Props) {
  const t = useT();
  const locale = useLocale();
  const isBookingShop = useSellerShopType() === 'BOOKING';
  const seller = props.row;
  // `inherited` tells whether the rate is the seller's own. The note marks an inherited rate, so
  // that nobody takes it for an agreement with this seller.
  const commission = effectiveCommission(seller, defaults);
  const inheritedNote = commission.inherited ? ` (${t('sellers.d.inherited')})` : '';
  // Undefined if the balances or this seller's entry are missing, and then neither amount is
  // shown. With an entry, the available amount appears even at 0, but the pending amount needs to
  // be above 0.
  const balance = balances?.[seller.id];
  // Used twice: the counts decide whether the line appears, and the same object fills in its text.
  // In a booking shop, 0 cancellations and 2 no-shows give a line, while 0 and 0 give none.
  const failures = { cancels: num(seller.provider_cancel_count), noShows: num(seller.provider_no_show_count) };

  // An empty name is treated like a missing one in both the thumbnail and the title. The chips are
  // an element inside the `lines` array, which is why they carry a key.
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoThumb name={seller.display_name || 'SE'} size={48} radius={16} />}
      title={seller.display_name || t('sellers.unnamed')}
      lines={[
        joinWithDots(seller.customers?.fullname || t('sellers.noCustomer'), seller.phone),
        `${t('sellers.d.commission')} ${commissionText(commission, locale, '')}${inheritedNote}`,
        joinWithDots(
          balance && `${t('sellers.d.available')} ${formatCurrency(balance.available)}`,
          num(balance?.pending) > 0 && `${t('r18.bal.pending')} ${formatCurrency(balance?.pending)}`,
        ),
        isAwaitingEmail(seller) && t('r18.sel.awaitingEmail'),
        isBookingShop && (failures.cancels > 0 || failures.noShows > 0) && t('r19.sel.listLine', failures),
        // The chips are below the texts, because three chips next to the texts would leave no room for the name.
        <View key="chips" style={styles.chips}>
          {isOn(seller.is_verified) && <VerifiedBadge />}
          {isOn(seller.verification_stale) && <StatusChip label={t('r18.ver.staleChip')} tone="warning" />}
          <StatusChip label={t(sellerStatusKey(seller.status))} tone={TONES[normalizeSellerStatus(seller.status)]} />
        </View>,
      ]}
    />
  );
}

/**
 * A seller can have three chips at once, so they wrap onto a second line where the row is narrow.
 */
const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 } });
