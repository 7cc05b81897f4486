import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { clockIn, formatClock, readLocalInstant } from '@/lib/time/dates';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { MoneyRow } from '@/ui/InfoRow';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/rentals';
import '@/texts/marketplace/sellerDetail';
import { QueryCard } from '../QueryCard';
import { type SellerRental, type SellerRentalProduct, useSellerRentalQuery } from './shopTypeApi';

const RENTAL_STATUS_TONES: Record<string, StatusTone | undefined> = {
  RESERVED: 'info',
  PICKED_UP: 'info',
  RETURNED: 'success',
  LATE: 'warning',
  DAMAGED: 'danger',
  CANCELED: 'neutral',
};

function rentalDay(text: string | null | undefined, locale: AppLocale): string {
  const instant = readLocalInstant(text);
  const clock = instant === undefined ? undefined : clockIn(undefined, instant);
  return clock ? formatClock(clock, locale === 'id' ? 'DD MMM YYYY' : 'MMM DD, YYYY', locale) : '-';
}

export function RentalSection({ id }: { id: number }) {
  const t = useT();
  const query = useSellerRentalQuery(id);
  const { data } = query;
  return (
    <>
      <QueryCard
        title={t('sellers.t.rentalUnits')}
        query={query}
        errorTitle={t('sellers.t.loadFailed')}
        empty={data?.products.length === 0 && { icon: 'calendar', title: t('sellers.t.noRentalProducts') }}
      >
        {({ products }) => products.map((product) => <Terms key={product.id} product={product} />)}
      </QueryCard>
      {/* Hide this card until `data` has loaded. An empty card would look as if the seller had no rentals. */}
      {data && (
        <SectionCard title={t('sellers.t.rentals')} subtitle={t('sellers.t.rentalsHint')}>
          {data.rentals.length === 0 && <EmptyState icon="calendar" title={t('sellers.t.noRentals')} />}
          {data.rentals.map((rental) => (
            <Rental key={rental.id} rental={rental} />
          ))}
          {data.rentalTotal > data.rentals.length && (
            <Txt v="small">{t('sellers.t.rentalsMore', { shown: data.rentals.length, total: data.rentalTotal })}</Txt>
          )}
        </SectionCard>
      )}
    </>
  );
}

function Terms({ product }: { product: SellerRentalProduct }) {
  const t = useT();
  const unit = product.rental_unit || 'DAY';
  return (
    <View style={styles.terms}>
      <Txt v="bodyBold" numberOfLines={2}>
        {product.product_name}
      </Txt>
      <MoneyRow
        label={`${t('sellers.t.rate')} / ${t(`rentals.unit.${unit.toUpperCase()}`) || unit.toLowerCase()}`}
        value={formatCurrency(product.price)}
      />
      <MoneyRow label={t('sellers.t.units')} value={String(product.rental_stock ?? '-')} />
      <MoneyRow
        label={t('sellers.t.minMax')}
        value={`${product.rental_min_duration ?? '-'} / ${product.rental_max_duration ?? '-'}`}
      />
      <MoneyRow label={t('sellers.t.deposit')} value={formatCurrency(product.rental_deposit)} />
      <MoneyRow label={t('sellers.t.lateFee')} value={formatCurrency(product.rental_late_fee)} />
    </View>
  );
}

function Rental({ rental }: { rental: SellerRental }) {
  const t = useT();
  const locale = useLocale();
  const status = rental.status || '-';
  return (
    <View style={styles.rental}>
      <View style={styles.words}>
        <Txt v="bodyBold" numberOfLines={2}>
          {`${rental.products?.product_name || `#${rental.product_id}`} x${num(rental.qty ?? 1)}`}
        </Txt>
        <Txt v="small">{`${rentalDay(rental.start_at, locale)} - ${rentalDay(rental.end_at, locale)}`}</Txt>
      </View>
      <View style={styles.figures}>
        <StatusChip
          label={t(`rentals.status.${status.toUpperCase()}`) || status.replaceAll('_', ' ')}
          tone={RENTAL_STATUS_TONES[status.toUpperCase()]}
        />
        <Txt v="smallBold">{formatCurrency(rental.rent_amount)}</Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  terms: { gap: 6 },
  rental: { flexDirection: 'row', gap: 12 },
  words: { flex: 1, gap: 2 },
  figures: { alignItems: 'flex-end', gap: 4 },
});
