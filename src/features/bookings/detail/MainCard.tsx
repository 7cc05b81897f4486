import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { t, useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { dialLink } from '@/lib/links/phone';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { copyText } from '@/platform/files/share';
import '@/texts/bookings/bookings';
import { StatusChip } from '@/ui/bento/StatusChip';
import { InfoRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import { BookingChips } from '../records/BookingChips';
import type { ServiceAddress } from '../records/bookingRecord';
import { attendeeLines, useAttendeeLabel } from '../records/bookingTexts';
import { bookingFacts, mapLinkOf } from './bookingFacts';
import type { CardProps } from './DetailCards';

export function MainCard({ booking, locale, onEditLink }: CardProps & { onEditLink: () => void }) {
  const { service_mode, service_address, notes } = booking;
  const factContext = {
    locale,
    zone: useShopTimezone(),
    passWord: useShopWords(locale).pass,
    attendeeLabel: useAttendeeLabel(locale),
  };
  const answers = attendeeLines(booking.attendee);
  const isActive = booking.manageable !== false && booking.status === 'BOOKED';
  return (
    <SectionCard title={booking.product_name}>
      <BookingChips booking={booking}>
        {!!service_mode && <StatusChip tone="lavender" label={t(locale, `r18.mode.${service_mode}`)} />}
      </BookingChips>
      {bookingFacts(booking, factContext).map(({ phone, ...fact }, i) => (
        <Fragment key={i}>
          <InfoRow {...fact} />
          {!!phone && (
            <View style={styles.phone}>
              <TextLink label={phone} onPress={() => openLink(dialLink(phone))} />
            </View>
          )}
        </Fragment>
      ))}
      {answers.length > 0 && (
        <Inset>
          <Txt v="small">{answers.join('\n')}</Txt>
        </Inset>
      )}
      {service_mode === 'AT_CUSTOMER' && service_address && <AddressNote {...service_address} />}
      {service_mode === 'ONLINE' && <MeetingNote link={booking.meeting_url} onEdit={isActive ? onEditLink : undefined} />}
      <InfoRow
        icon="file-text"
        label={t(locale, 'booking.d.order')}
        value={joinWithDots(booking.sales_no, booking.order_status)}
      />
      {!!notes && (
        <Inset>
          <Txt v="small">{notes}</Txt>
        </Inset>
      )}
    </SectionCard>
  );
}

function AddressNote({ recipient_name, phone, address, notes, ...point }: ServiceAddress) {
  const t = useT();
  const map = mapLinkOf(point);
  return (
    <Inset style={styles.note}>
      <Txt v="smallBold">{t('r18.addr.title')}</Txt>
      {!!recipient_name && <Txt>{recipient_name}</Txt>}
      {!!phone && <TextLink label={phone} onPress={() => openLink(dialLink(phone))} />}
      {!!address && <Txt>{address}</Txt>}
      {!!notes && <Txt v="small">{notes}</Txt>}
      {!!map && <TextLink label={t('r18.addr.navigate')} onPress={() => openLink(map)} />}
    </Inset>
  );
}

function MeetingNote({ link, onEdit }: { link?: string | null; onEdit?: () => void }) {
  const t = useT();
  const toast = useToast();
  async function copyLink() {
    if (link && (await copyText(link)) === 'failed') toast.error(t('r18.meet.copyFailed'));
  }
  return (
    <Inset style={styles.note}>
      <Txt v="smallBold">{t('r18.meet.link')}</Txt>
      <Txt v={link ? 'body' : 'small'} numberOfLines={2} selectable>
        {link || t('r18.meet.none')}
      </Txt>
      <View style={styles.controls}>
        {!!link && <TextLink label={t('r18.meet.open')} onPress={() => openLink(link)} />}
        {!!link && <TextLink label={t('r18.meet.copy')} onPress={copyLink} />}
        {onEdit && <TextLink label={t(link ? 'r18.meet.edit' : 'r18.meet.add')} onPress={onEdit} />}
      </View>
    </Inset>
  );
}

function TextLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { color } = useUi();
  return (
    <Tap accessibilityRole="link" accessibilityLabel={label} hitSlop={8} onPress={onPress} style={styles.link}>
      <Txt v="smallBold" color={color.accent}>
        {label}
      </Txt>
    </Tap>
  );
}

const styles = StyleSheet.create({
  note: { gap: 2 },
  phone: { alignSelf: 'flex-end', marginTop: -14, marginBottom: -6 },
  controls: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  link: { alignSelf: 'flex-start', paddingVertical: 6 },
});
