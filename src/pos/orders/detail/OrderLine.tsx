import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { addonNamesOf } from '@/lib/sale/addonNames';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { bookingText, linePicture, unitAmount } from '@/pos/data/lineTexts';
import type { PosOrderLine } from '@/pos/data/orderRecord';
import { posDateFormat } from '@/pos/data/posDate';
import { say, verbatim } from '@/pos/language/current';
import { attendeeName, outcomeLabel, outcomeTone } from '@/pos/orderKit/bookingStatusTexts';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { isCoveredLine, passUseStatus } from '@/pos/passes/passRedeem';
import { normalizeHolderLabel } from '@/pos/passes/passRules';
import { passUseLabel, passUseTone } from '@/pos/passes/passTexts';
import { ShadedBox } from '../DetailCard';

type Props = {
  detail: PosOrderLine;
  currency?: string | null;
  isBookingShop: boolean;
  first: boolean;
  orderStatus?: string | null;
  attendeeLabel: string;
  passWord: string;
  holderWord: string;
};

/** Returns a text such as "Membership · Starts 05 Mar 2024 · Holder: Rina". */
function soldPassText({ pass_start_date, pass_holder_label }: PosOrderLine, passWord: string, holderWord: string): string {
  const date = posDateFormat(pass_start_date?.slice(0, 10), 'DD MMM YYYY');
  const holder = normalizeHolderLabel(pass_holder_label);
  return [passWord, date && formatTemplate(say('Starts {date}'), { date }), holder && `${holderWord}: ${holder}`]
    .filter(Boolean)
    .join(' · ');
}

export function OrderLine({ detail, currency, isBookingShop, first, orderStatus, attendeeLabel, passWord, holderWord }: Props) {
  const { color, tabular } = useUi();
  const [qty, unitPrice] = [Number(detail.qty) || 0, unitAmount(detail)];
  const facts = [
    ['Variant', detail.product_varian_id && detail.product_variants?.product_variant_name],
    ['Seller', detail.seller_name_snapshot],
    ['Refunded', Number(detail.refunded_qty) || ''],
    ['Addon', addonNamesOf(detail.addon_data).join(', ')],
    ['Booking', isBookingShop && bookingText(detail, { slots: true, t: say })],
    [attendeeLabel, attendeeName(detail)],
  ] as const;
  const outcome = outcomeLabel(detail, orderStatus);
  const passUse = passUseStatus(detail);
  return (
    <View style={[styles.line, !first && [styles.ruled, { borderTopColor: color.divider }]]}>
      <View style={styles.row}>
        <OrderThumb uri={linePicture(detail)} size={48} />
        <View style={styles.texts}>
          <Txt v="bodyBold" numberOfLines={2}>
            {verbatim(detail.products?.product_name) || '-'}
          </Txt>
          {facts.map(([label, value]) => !!value && <Txt key={label} v="small">{`${say(label)}: ${value}`}</Txt>)}
          {!!outcome && (
            <Txt v="smallBold" color={color[outcomeTone(detail, orderStatus) || 'muted']}>
              {outcome}
            </Txt>
          )}
          {isCoveredLine(detail) && (
            <View style={styles.pills}>
              <StatusPill tone="success" label={formatTemplate(say('Paid with {pass}'), { pass: passWord })} />
              {!!passUseLabel(passUse) && <StatusPill tone={passUseTone(passUse)} label={passUseLabel(passUse)} />}
            </View>
          )}
          {!!detail.pass_kind && <Txt v="small">{verbatim(soldPassText(detail, passWord, holderWord))}</Txt>}
          <Txt v="small" style={tabular}>{`${qty.toLocaleString()} × ${money(currency, unitPrice)}`}</Txt>
        </View>
        <Txt v="bodyBold" style={tabular}>
          {money(currency, unitPrice * qty)}
        </Txt>
      </View>
      {!!detail.notes && (
        <ShadedBox row>
          <Icon name="message-square" size={14} color={color.muted} />
          <Txt v="small" style={styles.texts}>
            {verbatim(detail.notes)}
          </Txt>
        </ShadedBox>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 8 },
  ruled: { borderTopWidth: 1, paddingTop: 12 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginVertical: 2 },
});
