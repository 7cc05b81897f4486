import { useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { StockSearchProduct } from '@/features/catalogue/products/productSearch';
import { StockProductPicker } from '@/features/catalogue/products/StockProductPicker';
import { useLatest } from '@/kit/hooks/useLatest';
import { newRequestId } from '@/lib/net/requestId';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import type { SubmitOptions } from '@/ui/crud/useCrudSubmit';
import { CrudField } from '@/ui/fields/CrudField';
import { useStaleCheck } from '@/ui/hooks/useStaleCheck';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import { type StockVariant, stockOf } from '../adjustmentRecords';
import { fetchCurrentStock, stockKeys, useBulkStockAdjustmentMutation, useStockReasonsQuery } from '../api';
import { BranchSelect } from '../BranchSelect';
import { StockApiError } from '../errors';
import { directionOf } from './adjustmentForm';
import { BulkRowCard } from './BulkRowCard';
import { type BulkRow, type BulkValues, buildLines, bulkQtyEffect } from './bulkLines';
import { NoteField, ReasonField } from './fields';
import { usePosting } from './usePosting';

type Form = CrudForm<BulkValues>;

/** The returned functions never change, so that typing in one card does not re-render all cards. */
function useRowChanges(form: Form) {
  // Use a ref, because products may be scanned faster than React renders.
  const latestRows = useLatest(form.values.rows);
  const latestSet = useLatest(form.set);

  const addRow = useCallback(
    (product: StockSearchProduct) => {
      latestRows.current = [
        ...latestRows.current,
        { id: newRequestId(), product, variantId: null, qty: '', stock: stockOf(product) },
      ];
      latestSet.current({ rows: latestRows.current });
    },
    [latestRows, latestSet],
  );
  const editRow = useCallback(
    (id: string, changes?: Partial<BulkRow>) => {
      latestRows.current = latestRows.current.flatMap((row) => (row.id !== id ? row : changes ? { ...row, ...changes } : []));
      latestSet.current({ rows: latestRows.current, line: null });
    },
    [latestRows, latestSet],
  );
  return { addRow, editRow };
}

/** If the back end refuses one line, no line is saved. */
export function BulkAdjustmentModal({ form, onSend }: { form: Form; onSend: () => void }) {
  const t = useT();
  const locale = useLocale();
  const cache = useQueryClient();
  const { rows, reason, note, branchId, requestId, line: markedId } = form.values;
  const { data: reasons = [] } = useStockReasonsQuery();
  const postAdjustments = useBulkStockAdjustmentMutation();
  const posting = usePosting(form, [rows, reason, branchId]);
  const { addRow, editRow } = useRowChanges(form);
  const stopIfStale = useStaleCheck([...stockKeys.products, 'search']);
  const direction = directionOf(reason, reasons);
  const qtyEffect = bulkQtyEffect(direction);

  function throwRefusal(error: unknown): never {
    const failure = posting.failureOf(error);
    if (!(error instanceof StockApiError) || error.line === null) throw failure;
    form.set({ line: rows[error.line]?.id ?? null });
    throw new Error(t('stockAdj.bulkLineError', { line: error.line + 1, message: failure.message }));
  }

  /** Re-reads the stock of all rows. Resolves to true if no stock has changed. */
  async function updateStocks() {
    const stocks = await fetchCurrentStock(rows);
    const updatedRows = rows.map((row, i) => {
      const stock = stocks[i];
      return row.stock === null || stock === null || stock === row.stock ? row : { ...row, stock, stockBefore: row.stock };
    });
    form.change('rows', (now) => now.map((row) => updatedRows.find(({ id }) => id === row.id) ?? row));
    return updatedRows.every((row, i) => row === rows[i]);
  }

  function save() {
    const hasVariants = (id: number) => Boolean(cache.getQueryData<StockVariant[]>(stockKeys.variants(id))?.length);
    const { lines, errors, invalidRowId } = buildLines(rows, direction, hasVariants, locale);
    const options: SubmitOptions = { validate: () => errors };
    if (qtyEffect === 'set' && !posting.mayBePosted) options.check = () => stopIfStale(updateStocks, 'stockAdj.moved');
    form.set({ line: invalidRowId });
    return form.save(async () => {
      const request = { reason: reason!, note: note.trim() || undefined, branch_id: branchId, request_id: requestId, lines };
      onSend();
      const posted = await postAdjustments(request).catch(throwRefusal);
      posting.warnIfReplayed(posted, request);
      options.successMessage = t('stockAdj.bulkSaved', { count: posted.length });
    }, options);
  }

  return (
    <CrudModal
      {...posting.modal}
      title={t('stockAdj.bulk')}
      description={t('stockAdj.bulkDescription')}
      confirmLabel={t('stockAdj.bulkSave', { count: rows.length })}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('stockAdj.tile.batch')}>
          <ReasonField {...form.pick('reason')} helperText={qtyEffect === 'set' ? t('stockAdj.bulkCorrectionHint') : undefined} />
          <BranchSelect {...form.pick('branchId')} label={t('stockAdj.field.branch')} noneText={t('stockAdj.defaultBranch')} />
          <NoteField {...form.text('note')} />
        </FormTile>
        <FormTile title={t('stockAdj.tile.products')}>
          <CrudField required label={t('stockAdj.bulkAddProducts')} error={form.fieldErrors.rows}>
            <StockProductPicker selectedIds={rows.map(({ product }) => product.id)} onSelect={addRow} />
          </CrudField>
          {rows.map((row, i) => (
            <BulkRowCard
              key={row.id}
              row={row}
              position={i + 1}
              qtyEffect={qtyEffect}
              isMarked={row.id === markedId}
              error={row.id === markedId ? form.fieldErrors.line : undefined}
              onEdit={editRow}
            />
          ))}
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
