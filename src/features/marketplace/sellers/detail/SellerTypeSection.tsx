/*
 * Shows the part of a seller's page that depends on the kind of shop. The seller type picks one
 * section component, and that section starts its own query, so data for the other kinds is not
 * requested here. The calendar, key and kitchen sections hand their query to `QueryCard` along
 * with an empty state, and give it a function that turns the loaded data into rows. Calendars and
 * stations share `NamedRow`, while licence keys are shown as plain figures.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { isNotOff } from '@/lib/net/flags';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MoneyRow } from '@/ui/InfoRow';
import '@/texts/marketplace/sellerDetail';
import { QueryCard } from '../QueryCard';
import type { SellerRecord } from '../records';
import type { SellerShopType } from '../rules';
import { RentalSection } from './RentalSection';
import { useSellerCalendarsQuery, useSellerLicenseKeysQuery, useSellerStationQuery } from './shopTypeApi';

/** What a seller offers in this kind of shop: rentals, calendars, licence keys or a kitchen. */
export function SellerTypeSection({ seller, type }: { seller: SellerRecord; type: SellerShopType }) {
  // Each type has its own component because each one calls different hooks. Choosing a component
  // here keeps the order of hooks fixed inside each section.
  if (type === 'RENTAL') return <RentalSection id={seller.id} />;
  if (type === 'BOOKING') return <BookingSection id={seller.id} />;
  if (type === 'DIGITAL') return <DigitalSection id={seller.id} />;
  // This is the fallback: a type that is not matched above also ends here and shows the kitchen
  // section.
  return <FnbSection seller={seller} />;
}

function BookingSection({ id }: { id: number }) {
  const t = useT();
  // While nothing is loaded, `query.data` is undefined, and `undefined === 0` is false. The empty
  // state therefore appears only after a list with no calendars has arrived.
  const query = useSellerCalendarsQuery(id);
  return (
    <QueryCard
      title={t('sellers.t.calendars')}
      subtitle={t('sellers.t.calendarsHint')}
      query={query}
      errorTitle={t('sellers.t.loadFailed')}
      empty={query.data?.length === 0 && { icon: 'calendar', title: t('sellers.t.noCalendars') }}
    >
      {(calendars) =>
        calendars.map((calendar) => (
          <NamedRow key={calendar.id} row={calendar}>
            {isNotOff(calendar.status) ? (
              <StatusChip label={t('sellers.t.active')} tone="success" />
            ) : (
              <StatusChip label={t('sellers.t.inactive')} />
            )}
          </NamedRow>
        ))
      }
    </QueryCard>
  );
}

function DigitalSection({ id }: { id: number }) {
  const t = useT();
  // The empty state depends on the number of products, not of keys. A seller with 3 products and
  // no keys still gets the four rows, each with the value 0.
  const query = useSellerLicenseKeysQuery(id);
  return (
    <QueryCard
      title={t('sellers.t.licenseKeys')}
      subtitle={t('sellers.t.licenseKeysHint')}
      query={query}
      errorTitle={t('sellers.t.loadFailed')}
      empty={query.data?.products === 0 && { icon: 'package', title: t('sellers.t.noDigital') }}
    >
      {({ total, available, assigned, revoked }) => (
        <>
          <MoneyRow label={t('sellers.t.keysTotal')} value={String(total)} strong />
          <MoneyRow label={t('sellers.t.keysAvailable')} value={String(available)} />
          <MoneyRow label={t('sellers.t.keysAssigned')} value={String(assigned)} />
          <MoneyRow label={t('sellers.t.keysRevoked')} value={String(revoked)} />
        </>
      )}
    </QueryCard>
  );
}

function FnbSection({ seller }: { seller: SellerRecord }) {
  const t = useT();
  // Takes the whole seller because the hook converts the id to a number itself. In the rows below,
  // a station with 0 open tickets shows the count, and only a null or undefined count is left out.
  const query = useSellerStationQuery(seller);
  return (
    <QueryCard
      title={t('sellers.t.kitchen')}
      subtitle={t('sellers.t.kitchenHint')}
      query={query}
      errorTitle={t('sellers.t.loadFailed')}
      empty={query.data?.length === 0 && { icon: 'coffee', title: t('sellers.t.noStation') }}
    >
      {(stations) =>
        stations.map((station) => (
          <NamedRow key={station.id} row={station}>
            {station.open_tickets != null && <Txt v="small">{t('sellers.t.openTickets', { count: station.open_tickets })}</Txt>}
          </NamedRow>
        ))
      }
    </QueryCard>
  );
}

/**
 * An empty name falls back to the id, so row 12 without a name shows "#12". The name takes the
 * free width, which keeps the children at the end of the row.
 */
const NamedRow = ({ row, children }: { row: { id: number; name: string }; children: ReactNode }) => (
  <View style={styles.row}>
    <Txt v="bodyBold" numberOfLines={2} style={styles.name}>
      {row.name || `#${row.id}`}
    </Txt>
    {children}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 12 }, name: { flex: 1 } });
