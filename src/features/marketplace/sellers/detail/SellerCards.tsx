import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { normalizeSellerStatus } from '@/core/shop/options';
import { useIsOwner } from '@/core/shop/roles';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { formatCurrency } from '@/lib/numbers/money';
import { num, wholeText } from '@/lib/numbers/number';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudFieldHint } from '@/ui/fields/CrudField';
import { InfoRow, MoneyRow } from '@/ui/InfoRow';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/marketplace/sellerDetail';
import '@/texts/marketplace/sellers';
import '@/texts/marketplace/sellerWords';
import type { useSellerBalanceQuery } from '../api';
import type { SellerBalance, SellerRecord } from '../records';
import { type Commission, commissionText, isAwaitingEmail, sellerStatusKey, totalOf } from '../rules';
import { useCommissionOf } from '../useSellerTerms';
import { VerifiedBadge } from '../VerifiedBadge';

type Props = { seller: SellerRecord };

const TONES = {
  ACTIVE: { chip: 'success', tile: 'surface' },
  PENDING: { chip: 'warning', tile: 'warning' },
  SUSPENDED: { chip: 'danger', tile: 'danger' },
  REJECTED: { chip: 'danger', tile: 'surface' },
} as const;

const originKey = ({ inherited }: Commission) => (inherited ? 'sellers.d.inherited' : 'sellers.d.override');

export function SellerHeader({ seller, balance }: Props & { balance?: SellerBalance }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const isOwner = useIsOwner();
  const commission = useCommissionOf(seller);
  const status = normalizeSellerStatus(seller.status);
  const hint = isAwaitingEmail(seller)
    ? t('r18.sel.awaitingEmail')
    : status === 'PENDING' && isOwner && t('sellers.d.pendingHint');
  return (
    <>
      <BentoTile
        icon="shopping-bag"
        tone={TONES[status].tile}
        label={seller.display_name || t('sellers.d.title')}
        trailing={
          <View style={styles.chips}>
            {isOn(seller.is_verified) && <VerifiedBadge />}
            <StatusChip label={t(sellerStatusKey(status))} tone={TONES[status].chip} />
          </View>
        }
        value={balance ? formatCurrency(balance.available) : commissionText(commission, locale)}
        caption={balance ? t('sellers.d.available') : `${t('sellers.d.commission')} · ${t(originKey(commission))}`}
      />
      {!!hint && (
        <Txt v="small" color={color.warning} style={styles.hint}>
          {hint}
        </Txt>
      )}
    </>
  );
}

export function ProfileCard({ seller }: Props) {
  const t = useT();
  return (
    <SectionCard title={t('sellers.d.profile')} subtitle={(!isAwaitingEmail(seller) && seller.status_reason) || undefined}>
      <InfoRow icon="user" label={t('sellers.customerId')} value={seller.customers?.fullname || '-'} />
      <InfoRow icon="mail" label={t('sellers.mail')} value={seller.email || '-'} />
      <InfoRow icon="phone" label={t('sellers.phone')} value={seller.phone || '-'} />
    </SectionCard>
  );
}

/** Shows how many bookings a provider has cancelled or missed. */
export function ProviderRecordCard({ seller: { provider_cancel_count: cancels, provider_no_show_count: noShows } }: Props) {
  const t = useT();
  if (cancels == null && noShows == null) return null;
  return (
    <SectionCard title={t('r19.sel.recordTitle')}>
      <MoneyRow label={t('r19.sel.cancels')} value={wholeText(cancels)} danger={num(cancels) > 0} />
      <MoneyRow label={t('r19.sel.noShows')} value={wholeText(noShows)} danger={num(noShows) > 0} />
      <CrudFieldHint>{t('r19.sel.recordHint')}</CrudFieldHint>
    </SectionCard>
  );
}

export function BalanceCard({ query }: { query: ReturnType<typeof useSellerBalanceQuery> }) {
  const t = useT();
  const balance = query.error ? undefined : query.data;
  return (
    <SectionCard title={t('sellers.d.balance')}>
      {query.isPending && <SkeletonRows count={3} withIcon={false} />}
      {!query.isPending && !balance && <Txt v="small">{t('sellers.d.balanceUnavailable')}</Txt>}
      {balance && (
        <>
          <MoneyRow label={t('sellers.d.available')} value={formatCurrency(balance.available)} strong />
          <MoneyRow label={t('r18.bal.pending')} value={formatCurrency(balance.pending)} />
          <MoneyRow label={t('r18.bal.total')} value={formatCurrency(totalOf(balance))} />
          <MoneyRow label={t('sellers.d.withdrawn')} value={formatCurrency(balance.withdrawn)} />
          <MoneyRow label={t('sellers.d.pendingWithdrawals')} value={formatCurrency(balance.pending_withdrawals)} />
          {num(balance.pending) > 0 && <Txt v="small">{t('r18.bal.pendingHint')}</Txt>}
        </>
      )}
    </SectionCard>
  );
}

export function CommissionCard({ seller }: Props) {
  const t = useT();
  const locale = useLocale();
  const commission = useCommissionOf(seller);
  return (
    <SectionCard title={t('sellers.d.commission')}>
      <View style={styles.commission}>
        <Txt v="heading">{commissionText(commission, locale)}</Txt>
        <Txt v="small">{t(originKey(commission))}</Txt>
      </View>
      <CrudFieldHint>{t('sellers.d.commissionHint')}</CrudFieldHint>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 6 },
  hint: { paddingHorizontal: 8 },
  commission: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 12 },
});
