/*
 * Draws one line of the transfer form: the item, its stock at both branches, a stepper for the
 * quantity and a note. The row holds no state of its own. Each edit goes up through `onChange` as
 * a partial change with the line's id, and the edited line must come back as a prop. A shortage
 * only colours the row, while the message under the stepper comes from the `error` prop.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { itemName } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/stock';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/transfers';
import { TRANSFER_QTY_MAX } from '../records';
import { useTransferWords } from '../useTransferWords';
import { isShort, type TransferFormLine } from './transferDraft';

type Props = {
  line: TransferFormLine;
  index: number;
  error?: string | null;
  /**
   * Both callbacks must keep their identity between renders. A new function on each render would
   * defeat the memo, and typing in one line would render them all again.
   */
  onChange: (id: string, changes: Partial<TransferFormLine>) => void;
  onRemove: (id: string) => void;
};

/** Memoised, because a transfer can have 200 lines, and typing should re-render only one. */
export const TransferLineRow = memo(function TransferLineRow({ line, index, error, onChange, onRemove }: Props) {
  const { t, qtyText } = useTransferWords();
  const { color } = useUi();
  const { id, fromStock, toStock, unit } = line;
  // With a `fromStock` of 5, a quantity of 6 is short and 5 is not. Unknown stock never counts as
  // short.
  const short = isShort(line);
  return (
    <Inset invalid={!!error || short} style={styles.line}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Txt v="tiny">{joinWithDots(t('xfer.lineN', { line: index + 1 }), line.sku)}</Txt>
          <Txt v="bodyBold" numberOfLines={2}>
            {joinWithDots(itemName(line.name, line.variantName), unit)}
          </Txt>
          <Txt v="small" color={short ? color.danger : undefined}>
            {joinWithDots(
              fromStock === null ? t('xfer.sourceUnknown') : t('xfer.atSource', { qty: qtyText(fromStock, unit) }),
              toStock !== null && t('xfer.atDestination', { qty: qtyText(toStock, unit) }),
            )}
          </Txt>
        </View>
        <IconButton icon="x" variant="danger" label={t('stockAdj.removeRow')} onPress={() => onRemove(id)} />
      </View>
      <QtyStepper
        value={line.qty}
        onChange={(typed) => onChange(id, { qty: typed })}
        min={1}
        max={TRANSFER_QTY_MAX}
        tone={short ? 'out' : 'default'}
        selectTextOnFocus
        accessibilityLabel={t('po.field.qty') + (unit && ` (${unit})`)}
      />
      <FieldError message={error} />
      <Input
        value={line.note}
        onChangeText={(note) => onChange(id, { note })}
        placeholder={t('po.lineNotePlaceholder')}
        maxLength={255}
      />
    </Inset>
  );
});

const styles = StyleSheet.create({
  line: { gap: 8, padding: 12 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  texts: { flex: 1, minWidth: 0 },
});
