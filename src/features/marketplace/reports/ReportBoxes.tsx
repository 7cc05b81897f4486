/*
 * Draws the cards of a report that show who sent it, which seller it concerns and which booking it
 * is about. The cards hold no state: they get records and callbacks from the caller, and a missing
 * callback or record decides what is left out. Contact details become links, and the actions on a
 * seller or booking are only passed upwards, where they can be confirmed first.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { providerPolicyText } from '@/features/bookings/records/bookingTexts';
import { Remark } from '@/features/bookings/records/Remark';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { mailLink } from '@/lib/links/mailLink';
import { dialLink } from '@/lib/links/phone';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { Wrap } from '@/ui/Wrap';
import '@/texts/bookings/bookings';
import '@/texts/marketplace/customerReports';
import '@/texts/marketplace/sellerDocuments';
import '@/texts/marketplace/sellerWords';
import { StatusChip } from '@/ui/bento/StatusChip';
import { sellerStatusKey } from '../sellers/rules';
import { VerifiedBadge } from '../sellers/VerifiedBadge';
import type { NoShowAction, ReportedBooking, ReportedSeller, Reporter } from './records';
import { bookingLine, bookingState, sellerLabel } from './reportLabels';

/**
 * Without a heading the card shows just its children, as the refund notice in the report detail
 * does.
 */
export const Box = ({ heading, children }: { heading?: string; children: ReactNode }) => (
  <Card style={styles.box}>
    {!!heading && <Txt v="label">{heading}</Txt>}
    {children}
  </Card>
);

/**
 * The shown text and the target are separate, so the contact stays readable as it was entered
 * while the link helpers build the address that is opened.
 */
function Link({ text, url }: { text: string; url: string | null }) {
  const { color } = useUi();
  return (
    <Pressable accessibilityRole="link" onPress={() => openLink(url)} style={styles.link}>
      <Txt color={color.accent}>{text}</Txt>
    </Pressable>
  );
}

/**
 * A reporter without a name is shown by customer id, for example "#12", or as "#-" if the id is
 * missing too. Without a reporter record, a replacement text stands in for the contact details,
 * and the privacy line is shown in both cases.
 */
export function ReporterBox({ reporter }: { reporter?: Reporter | null }) {
  const t = useT();
  return (
    <Box heading={t('r19.rep.reporter')}>
      {reporter ? (
        <View>
          <Txt v="bodyBold">{reporter.name || `#${reporter.customer_id ?? '-'}`}</Txt>
          {!!reporter.email && <Link text={reporter.email} url={mailLink(reporter.email)} />}
          {!!reporter.phone && <Link text={reporter.phone} url={dialLink(reporter.phone)} />}
        </View>
      ) : (
        <Txt>{t('r19.rep.reporterGone')}</Txt>
      )}
      <Txt v="small">{t('r19.rep.reporterPrivate')}</Txt>
    </Box>
  );
}

/**
 * Leaving out onSuspend hides the suspend button, so the caller decides who may suspend.
 */
export function SellerBox({ seller, onOpen, onSuspend }: { seller: ReportedSeller; onOpen: () => void; onSuspend?: () => void }) {
  const t = useT();
  // The chip compares text keys, not raw statuses, so a status that shares its key with ACTIVE is
  // also shown in the success tone.
  const status = sellerStatusKey(seller.status);
  return (
    <Box heading={t('r19.rep.seller')}>
      <Wrap>
        <Txt v="bodyBold">{sellerLabel(seller)}</Txt>
        {isOn(seller.is_verified) && <VerifiedBadge />}
        <StatusChip label={t(status)} tone={status === sellerStatusKey('ACTIVE') ? 'success' : 'danger'} />
      </Wrap>
      <Wrap>
        <Button size="sm" variant="soft" label={t('r18.queue.openSeller')} onPress={onOpen} />
        {onSuspend && <Button size="sm" variant="danger" label={t('r19.rep.suspend')} onPress={onSuspend} />}
      </Wrap>
    </Box>
  );
}

type BookingProps = {
  booking: ReportedBooking;
  /**
   * The policy can be present while the action is not available, and it then supplies the
   * explanation.
   */
  noShow?: NoShowAction | null;
  busy: boolean;
  onOpen: () => void;
  onNoShow: () => void;
};

/**
 * The no-show button has three forms. If the action is available, the button can be pressed unless
 * a write is running. If there is only a policy, the button is visible but disabled, and a remark
 * gives the reason. With neither, the button is left out.
 */
export function BookingBox({ booking, noShow, busy, onOpen, onNoShow }: BookingProps) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const state = bookingState(booking, locale);
  const [available, policy] = [isOn(noShow?.available), noShow?.policy];
  return (
    <Box heading={t('r19.rep.booking')}>
      <Txt v="bodyBold">{joinWithDots(bookingLine(booking, locale), booking.sales_no)}</Txt>
      {!!state && (
        <Txt v="smallBold" color={booking.no_show_party === 'PROVIDER' ? color.danger : color.text}>
          {state}
        </Txt>
      )}
      <Wrap>
        <Button size="sm" variant="soft" label={t('r19.rep.openBooking')} onPress={onOpen} />
        {!!(available || policy) && (
          <Button
            size="sm"
            variant="danger"
            label={t('r19.bk.providerNoShow')}
            disabled={!available || busy}
            onPress={onNoShow}
          />
        )}
      </Wrap>
      {!available && <Remark text={providerPolicyText(policy, 'no-show', locale) || policy?.message} />}
    </Box>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8 },
  link: { alignSelf: 'flex-start', maxWidth: '100%', paddingVertical: 8 },
});
