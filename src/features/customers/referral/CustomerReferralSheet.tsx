import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { formatShopDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/customers/referral';
import { useReferralsQuery } from './api';
import { referralErrorMessage } from './codes';
import { NameAndStatus } from './NameAndStatus';

type Customer = { id: number; fullname?: string | null; referral_code?: string | null };

export function CustomerReferralSheet({ customer, onClose }: { customer: Customer; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const name = customer.fullname ?? '';
  const { data: friends, error, isPending, refetch } = useReferralsQuery({ referrerId: customer.id, page: 1, perPage: 50 });
  // Search by name, because the back end cannot filter referrals by the id of the referred customer.
  const namesakes = useReferralsQuery({ q: name, page: 1, perPage: 20 }, !!name);
  const referral = namesakes.data?.rows.find(({ referred }) => Number(referred?.id) === Number(customer.id));

  return (
    <CrudModal open title={t('referral.customer.title', { name })} cancelLabel={t('referral.close')} onClose={onClose}>
      <Inset>
        <Txt v="small">{t('referral.customer.code')}</Txt>
        <Txt v="heading" selectable style={styles.code}>
          {customer.referral_code || friends?.rows[0]?.code || '-'}
        </Txt>
      </Inset>
      {referral && (
        <NameAndStatus status={referral.status}>
          {t('referral.customer.referredBy', { name: referral.referrer?.name || '-' })}
        </NameAndStatus>
      )}
      {/* If the search by name has failed, say so. Otherwise, it would look as if nobody has referred this customer. */}
      {namesakes.isLoadingError && !error && (
        <RetryLine message={t('referral.customer.referrerFailed')} onRetry={() => namesakes.refetch()} />
      )}
      {isPending && <SkeletonRows count={2} withIcon={false} />}
      {error && <RetryLine message={referralErrorMessage(error, locale)} onRetry={() => refetch()} />}
      {!error && friends?.rows.length === 0 && <Txt v="small">{t('referral.customer.none')}</Txt>}
      {!!friends?.rows.length && (
        <View style={styles.friends}>
          <Txt v="smallBold" accessibilityRole="header">
            {t('referral.customer.referred', { count: friends.total })}
          </Txt>
          {friends.rows.map(({ id, status, referred, attributed_at }) => (
            <Inset key={id}>
              <NameAndStatus status={status}>{referred?.name || '-'}</NameAndStatus>
              <Txt v="small">{formatShopDay(attributed_at, zone, locale)}</Txt>
            </Inset>
          ))}
        </View>
      )}
    </CrudModal>
  );
}

const styles = StyleSheet.create({ code: { letterSpacing: 1.5 }, friends: { gap: 8 } });
