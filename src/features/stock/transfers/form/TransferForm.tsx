import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Txt } from '@/kit/Txt';
import { sumOf } from '@/lib/numbers/number';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal, ErrorBanner } from '@/ui/crud/CrudModal';
import { FirstMark } from '@/ui/crud/FirstMark';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { EmptySlot, FieldError, FormTile } from '@/ui/tiles/FormTile';
import { Notice } from '@/ui/tiles/Notice';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/stock/purchasing';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/transfers';
import type { BranchOption } from '../access';
import { TRANSFER_LINES_MAX, type TransferStockItem, type TransferWithLines } from '../records';
import { useTransferWords } from '../useTransferWords';
import { TransferItemPicker } from './TransferItemPicker';
import { TransferLineRow } from './TransferLineRow';
import { isShort, lineOf, type TransferFormLine, withDestination, withSource } from './transferDraft';
import { useTransferForm } from './useTransferForm';

export function TransferForm({ branches, existing }: { branches: BranchOption[]; existing?: TransferWithLines }) {
  const { t, qtyText } = useTransferWords();
  const toast = useToast();
  const router = useRouter();
  const [confirming, setConfirming] = useState(false);
  const { form, lastFailure, busy, check, save } = useTransferForm(existing);
  const { values: draft, fieldErrors, change } = form;
  const { lines } = draft;

  const labelOf = (id: number | null) => (id ? (branches.find(({ value }) => value === Number(id))?.label ?? '-') : '–');
  const summary = {
    from: labelOf(draft.from),
    to: labelOf(draft.to),
    qty: qtyText(sumOf(lines, (line) => Number(line.qty))),
  };
  const shortLines = lines.filter(isShort).length;

  function addItem(item: TransferStockItem) {
    const line = lineOf(item);
    const isNew = (formLines: TransferFormLine[]) => formLines.every(({ id }) => id !== line.id);
    if (!isNew(lines)) toast.error(t('xfer.validation.duplicate'));
    else if (lines.length >= TRANSFER_LINES_MAX) toast.error(t('xfer.validation.maxLines', { max: TRANSFER_LINES_MAX }));
    // Check the latest lines too, because the second tap of a double tap may come before the new line is rendered.
    else change('lines', (now) => (isNew(now) ? [...now, line] : now));
  }
  const changeLine = useCallback(
    (id: string, changes: Partial<TransferFormLine>) =>
      change('lines', (now) => now.map((line) => (line.id === id ? { ...line, ...changes } : line))),
    [change],
  );
  const removeLine = useCallback((id: string) => change('lines', (now) => now.filter((line) => line.id !== id)), [change]);

  return (
    <DashboardFrame
      isSaving={busy}
      footer={
        <StickyActionBar above={lastFailure && <ErrorBanner message={lastFailure.notice} />}>
          <FormButton
            variant="surface"
            label={t('po.saveDraft')}
            disabled={busy}
            onPress={() => save('draft')}
            style={styles.grow}
          />
          <FormButton
            label={t(busy ? 'common.saving' : 'xfer.saveAndSend')}
            disabled={busy}
            onPress={() => setConfirming(check('send'))}
            style={styles.grow}
          />
        </StickyActionBar>
      }
    >
      <FirstMark after={lastFailure} />
      <BentoTile
        icon="repeat"
        label={existing?.transfer_no ?? t('xfer.new')}
        trailing={<StatusChip label={t('xfer.status.DRAFT')} />}
      >
        <Txt v="heading">{`${summary.from} → ${summary.to}`}</Txt>
        <Txt v="small">{t('xfer.form.sum', { items: qtyText(lines.length), qty: summary.qty })}</Txt>
      </BentoTile>

      <FormTile title={t('xfer.form.route')} hint={t('xfer.form.routeHint')}>
        <CrudSelectField
          label={t('xfer.field.from')}
          placeholder={t('xfer.pickBranch')}
          options={branches}
          {...form.pick('from')}
          onChange={(from: number) => from !== draft.from && form.set(withSource(draft, from))}
          required
        />
        <CrudSelectField
          label={t('xfer.field.to')}
          placeholder={t('xfer.pickBranch')}
          options={branches.filter(({ value }) => value !== draft.from)}
          {...form.pick('to')}
          onChange={(to: number) => to !== draft.to && form.set(withDestination(draft, to))}
          required
        />
      </FormTile>

      <FormTile title={t('xfer.form.items', { count: lines.length })} hint={t('xfer.linesSubtitle')}>
        <TransferItemPicker
          fromBranchId={draft.from}
          toBranchId={draft.to}
          pickedKeys={lines.map(({ id }) => id)}
          onSelect={addItem}
          onOpenProducts={() => router.push('/products')}
        />
        {lines.length === 0 && !fieldErrors.lines && <EmptySlot text={t('po.noLinesYet')} />}
        <FieldError message={fieldErrors.lines} />
        {lines.map((line, index) => (
          <TransferLineRow
            key={line.id}
            line={line}
            index={index}
            error={fieldErrors[line.id]}
            onChange={changeLine}
            onRemove={removeLine}
          />
        ))}
        {shortLines > 0 && (
          <Notice tone="warning" icon="alert-triangle">
            <Txt v="smallBold">{t('xfer.shortWarning', { count: shortLines })}</Txt>
          </Notice>
        )}
      </FormTile>

      <FormTile title={t('xfer.form.note')}>
        <CrudTextField
          label={t('xfer.field.note')}
          placeholder={t('xfer.notePlaceholder')}
          {...form.text('note')}
          maxLength={500}
        />
      </FormTile>

      <CrudModal
        open={confirming}
        title={t('xfer.sendTitle')}
        confirmLabel={t('xfer.action.send')}
        confirmDisabled={busy}
        onClose={() => setConfirming(false)}
        onConfirm={() => {
          setConfirming(false);
          save('send');
        }}
      >
        <Txt v="small">{t('xfer.sendBody', summary)}</Txt>
      </CrudModal>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
