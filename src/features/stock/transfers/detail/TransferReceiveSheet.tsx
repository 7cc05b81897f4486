import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { useMark } from '@/kit/marks';
import { DOUBLE_TAP_MS } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { newRequestId } from '@/lib/net/requestId';
import { num, sumOf } from '@/lib/numbers/number';
import { itemName } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { MemoRows } from '@/ui/bento/MemoRows';
import { CrudModal } from '@/ui/crud/CrudModal';
import { type SubmitOptions, useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { Inset } from '@/ui/tiles/Inset';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/transfers';
import { TransferApiError } from '../errors';
import { routeOf, type TransferWithLines } from '../records';
import { useTransferFailure } from '../useTransferFailure';
import { useTransferWords } from '../useTransferWords';
import { useReceiveTransferMutation } from '../writes';
import { missingQtyOf, type ReceiptRow, receiptOf, receiptRows } from './receipt';

type Props = { transfer: TransferWithLines; onSubmit: () => void; onClose: () => void };

/** Mount a new sheet for each opening, because all attempts in one sheet share a request id. */
export function TransferReceiveSheet({ transfer, onSubmit, onClose }: Props) {
  const { t, qtyText } = useTransferWords();
  const receive = useReceiveTransferMutation();
  const { submit, reset, busy, error } = useCrudSubmit();
  const [requestId] = useState(newRequestId);
  const failureOf = useTransferFailure(requestId);
  const [rows, setRows] = useState(() => receiptRows(transfer.lines));
  const [note, setNote] = useState('');
  const [hasWarned, setHasWarned] = useState(false);
  const warnedAt = useRef(0);
  const [markedLine, setMarkedLine] = useState<{ id: number | null; message?: string }>();

  const branch = routeOf(transfer).to;
  const missingQty = sumOf(rows, missingQtyOf);
  const skipped = transfer.lines.filter((line) => line.skipped).length;

  function editRows(change: (row: ReceiptRow) => ReceiptRow) {
    setRows((now) => now.map(change));
    setHasWarned(false);
  }

  async function submitReceipt() {
    reset();
    const empty = rows.find((row) => row.qty === '');
    setMarkedLine(empty && { id: empty.id, message: t('xfer.receive.qtyRequired') });
    if (empty) return;
    if (missingQty > 0 && !hasWarned) {
      warnedAt.current = performance.now();
      return setHasWarned(true);
    }
    // Ignore the second tap of a double tap, because the user has not read the warning yet.
    if (hasWarned && performance.now() - warnedAt.current < DOUBLE_TAP_MS) return;

    onSubmit();
    const options: SubmitOptions = {};
    const isSaved = await submit(async () => {
      const { replayed, discrepancy } = await receive(transfer.id, receiptOf(rows, note, requestId)).catch((refusal) => {
        setHasWarned(false);
        if (refusal instanceof TransferApiError) setMarkedLine({ id: refusal.lineId });
        throw failureOf(refusal);
      });
      const recordedShortage = num(discrepancy?.qty_short);
      const message = t(recordedShortage > 0 ? 'xfer.receive.doneShort' : 'xfer.receive.done', {
        qty: qtyText(recordedShortage),
        branch,
      });
      options.successMessage = replayed ? t('xfer.receive.replayed') : message;
    }, options);
    if (isSaved) onClose();
  }

  const firstLabel = missingQty > 0 ? 'xfer.receive.confirm' : 'xfer.receive.confirmAll';
  return (
    <CrudModal
      open
      title={t('xfer.receive.title')}
      description={t('xfer.receive.description', { number: transfer.transfer_no, branch })}
      confirmLabel={t(hasWarned ? 'xfer.receive.confirmShort' : firstLabel, { qty: qtyText(missingQty) })}
      isSaving={busy}
      errorMessage={markedLine?.message ?? error}
      onClose={onClose}
      onConfirm={submitReceipt}
    >
      {missingQty > 0 && (
        <Shortfall
          text={t('xfer.receive.shortWarning', { qty: qtyText(missingQty), branch })}
          hasWarned={hasWarned}
          onAll={() => editRows((row) => ({ ...row, qty: String(row.sent) }))}
        />
      )}
      <MemoRows
        rows={rows}
        Row={ReceiveRow}
        markedId={markedLine?.id}
        onChange={(id: number, changes: Partial<ReceiptRow>) => editRows((row) => (row.id === id ? { ...row, ...changes } : row))}
      />
      {skipped > 0 && <Txt v="small">{t('xfer.receive.skipped', { count: skipped })}</Txt>}
      <CrudTextField
        label={t('xfer.receive.note')}
        placeholder={t('xfer.receive.notePlaceholder')}
        value={note}
        onChangeText={setNote}
        maxLength={255}
      />
    </CrudModal>
  );
}

/** Warns that goods are missing. Scrolls into view when the user must confirm the missing quantity. */
function Shortfall({ text, hasWarned, onAll }: { text: string; hasWarned: boolean; onAll: () => void }) {
  const { t } = useTransferWords();
  return (
    <View ref={useMark(hasWarned)} style={styles.shortfall}>
      <Notice tone={hasWarned ? 'danger' : 'warning'} icon="alert-triangle">
        <Txt v="smallBold">{text}</Txt>
      </Notice>
      <Button size="sm" variant="surface" label={t('xfer.receive.all')} onPress={onAll} />
    </View>
  );
}

type RowProps = { row: ReceiptRow; markedId?: number | null; onChange: (id: number, changes: Partial<ReceiptRow>) => void };

function ReceiveRow({ row, markedId, onChange }: RowProps) {
  const { t, qtyText } = useTransferWords();
  const { color } = useUi();
  const { id, line, sent } = row;
  const missingQty = row.qty === '' ? 0 : missingQtyOf(row);
  return (
    <View ref={useMark(id === markedId)}>
      <Inset invalid={id === markedId} tone={missingQty > 0 ? 'warning' : 'default'} style={styles.row}>
        <View>
          <Txt v="bodyBold" numberOfLines={2}>
            {itemName(line.product_name, line.variant_name)}
          </Txt>
          <Txt v="small">{joinWithDots(line.sku, t('xfer.qtySent', { qty: qtyText(sent, line.ingredient_unit) }))}</Txt>
        </View>
        <CrudField label={t('xfer.receive.qty')}>
          <QtyStepper
            value={row.qty}
            onChange={(typed) => onChange(id, { qty: typed })}
            max={sent}
            tone={missingQty > 0 ? 'out' : 'default'}
            selectTextOnFocus
            accessibilityLabel={t('xfer.receive.qty')}
          />
        </CrudField>
        {missingQty > 0 && (
          <Txt v="smallBold" color={color.danger}>
            {t('xfer.shortN', { qty: qtyText(missingQty, line.ingredient_unit) })}
          </Txt>
        )}
        <Input
          value={row.note}
          onChangeText={(note) => onChange(id, { note })}
          placeholder={t(missingQty > 0 ? 'xfer.receive.lineNotePlaceholder' : 'po.lineNotePlaceholder')}
          maxLength={255}
        />
      </Inset>
    </View>
  );
}

const styles = StyleSheet.create({ shortfall: { gap: 8 }, row: { gap: 8, padding: 12 } });
