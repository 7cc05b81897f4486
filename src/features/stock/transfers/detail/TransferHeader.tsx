import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/purchasing';
import '@/texts/stock/transfers';
import { routeOf, type StockTransferRecord } from '../records';
import { TransferChips } from '../TransferChips';
import { useTransferWords } from '../useTransferWords';

export function TransferHeader({ transfer, onMenu }: { transfer: StockTransferRecord; onMenu?: () => void }) {
  const { t, qtyText } = useTransferWords();
  const { color } = useUi();
  const { from, to } = routeOf(transfer);
  const { qty_received_total, value_sent, value_short, note, receive_note, cancel_reason } = transfer;
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <View style={[styles.grow, styles.close]}>
          <Txt v="small">{transfer.transfer_no}</Txt>
          <TransferChips transfer={transfer} />
        </View>
        {onMenu && <IconButton icon="more-horizontal" label={t('xfer.menu.more')} onPress={onMenu} />}
      </View>
      <View style={styles.line}>
        <View style={[styles.grow, styles.top]}>
          <Txt v="tiny">{t('xfer.field.from')}</Txt>
          <Txt v="heading" numberOfLines={2}>
            {from}
          </Txt>
        </View>
        <Icon name="arrow-right" size={20} color={color.accent} />
        <View style={[styles.grow, styles.top]}>
          <Txt v="tiny" style={styles.right}>
            {t('xfer.field.to')}
          </Txt>
          <Txt v="heading" numberOfLines={2} style={styles.right}>
            {to}
          </Txt>
        </View>
      </View>
      <View>
        <Txt v="smallBold">
          {joinWithDots(
            t('xfer.itemsQty', { items: qtyText(transfer.line_count), qty: qtyText(transfer.qty_sent_total) }),
            qty_received_total != null && t('xfer.receivedQty', { qty: qtyText(qty_received_total) }),
          )}
        </Txt>
        {value_sent != null && (
          <Txt v="small">
            {joinWithDots(
              t('xfer.valueSent', { value: formatIdr(num(value_sent)) }),
              num(value_short) && t('xfer.valueShort', { value: formatIdr(num(value_short)) }),
            )}
          </Txt>
        )}
      </View>
      <Timeline transfer={transfer} />
      {!!note && (
        <Inset style={styles.note}>
          <Txt v="small">{note}</Txt>
        </Inset>
      )}
      {!!receive_note && <Txt v="small">{t('xfer.receiveNote', { note: receive_note })}</Txt>}
      {!!cancel_reason && (
        <Txt v="small" color={color.danger}>
          {t('po.canceledBecause', { reason: cancel_reason })}
        </Txt>
      )}
    </Card>
  );
}

const STEPS = [
  ['created', 'edit-3'],
  ['sent', 'send'],
  ['received', 'archive'],
  ['canceled', 'x-circle'],
] as const;

function Timeline({ transfer }: { transfer: StockTransferRecord }) {
  const { t, timeText } = useTransferWords();
  const { color } = useUi();
  return (
    <View style={styles.close}>
      {STEPS.filter(([step]) => step === 'created' || transfer[`${step}_at`]).map(([step, icon]) => (
        <View key={step} style={styles.line}>
          <Icon name={icon} size={16} color={color.muted} />
          <Txt v="small" numberOfLines={1} style={styles.grow}>
            {joinWithDots(t(`xfer.step.${step}`), transfer[`${step}_by_name`])}
          </Txt>
          <Txt v="small">{timeText(transfer[`${step}_at`])}</Txt>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  close: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1, minWidth: 0 },
  top: { alignSelf: 'flex-start' },
  right: { textAlign: 'right' },
  note: { padding: 12 },
});
