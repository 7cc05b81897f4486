import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useState } from 'react';
import { storedRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatIdr, groupedThousands } from '@/lib/numbers/money';
import { itemName } from '@/lib/numbers/quantity';
import { todayInZone } from '@/lib/time/dates';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';
import { useNextPage } from '@/ui/hooks/useNextPage';
import { createPurchaseOrder, fetchPurchaseOrder, poKeys, poVariants, updatePurchaseOrder, useMarkOrderedMutation } from '../api';
import { PoApiError, poErrorMessage } from '../errors';
import { PO_LINES_MAX, PO_QTY_MAX, type PoProductRow, type PoVariantRow, type PurchaseOrderRecord } from '../records';
import { draftOf, firstLineFault, type PoDraft, payloadOf, validateDraft } from './draft';
import { lineItemKey, lineOfProduct, linesFromSuggestions, type PoFormLine, type ReorderPick } from './lines';

export type PoFormStart = {
  existing?: PurchaseOrderRecord;
  initialSupplierId?: number | null;
  prefillLines?: PoFormLine[];
};

const orderRecord = (today: string, initialValues: Partial<PoDraft>) =>
  storedRecord({
    values: (order?: PurchaseOrderRecord) => (order ? draftOf(order, today) : { ...draftOf({}, today), ...initialValues }),
    payload: payloadOf,
    fieldGroups: [['taxMode', 'taxRate', 'taxAmount']],
    rows: {
      lines: {
        identify: lineItemKey,
        describeRow: ({ productName, variantName, qty, unitCost }) =>
          `${itemName(productName, variantName)}: ${qty} × ${formatIdr(Number(unitCost))}`,
      },
    },
    displayOnly: ['key', 'productName', 'variantName', 'sku', 'unit', 'productCost', 'costTouched'],
    read: fetchPurchaseOrder,
    create: createPurchaseOrder,
    update: updatePurchaseOrder,
    stale: [poKeys.all],
    errorText: poErrorMessage,
  });

export function usePoForm({ existing, initialSupplierId = null, prefillLines = [] }: PoFormStart) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const locale = useLocale();
  const today = todayInZone(useShopTimezone());
  const markOrdered = useMarkOrderedMutation();

  const record = orderRecord(today, { supplier: initialSupplierId, lines: prefillLines });
  const form = useRecordForm(record, { row: existing });
  const { lines } = form.values;
  const [highlightedKey, setHighlightedKey] = useState<string>();
  const [refusalCount, setRefusalCount] = useState(0);
  const { nextPage, setNextPage } = useNextPage();

  const { change, setFieldErrors } = form;
  /** Changes the lines, and clears the errors of the lines and the discount, because these errors may no longer be right. */
  const changeLines = useCallback(
    (update: (lines: PoFormLine[]) => PoFormLine[]) => {
      change('lines', update);
      setHighlightedKey(undefined);
      setFieldErrors((errors) => ({ ...errors, discount: undefined }));
    },
    [change, setFieldErrors],
  );

  function addProduct(product: PoProductRow) {
    if (lines.length >= PO_LINES_MAX) return toast.error(t('po.validation.maxLines', { max: PO_LINES_MAX }));
    const line = lineOfProduct(product);
    changeLines((before) => [...before, line]);
  }

  function addSuggestions(picks: ReorderPick[]) {
    const { added, supplierId } = linesFromSuggestions(picks, lines);
    changeLines((before) => [...before, ...added]);
    if (supplierId && !form.values.supplier) form.set({ supplier: supplierId });
    if (added.length > 0) toast.success(t('po.reorder.added', { count: added.length }));
  }

  function validate(isOrdering: boolean) {
    const errors = errorsInWords(validateDraft(form.values, isOrdering), t);
    const invalidLine = firstLineFault(lines, (id) => !!cache.getQueryData<PoVariantRow[]>(poVariants(id).queryKey)?.length);
    setHighlightedKey(invalidLine ? lines[invalidLine.index].key : undefined);
    if (invalidLine) {
      const reason = t(invalidLine.fault, { max: groupedThousands(PO_QTY_MAX) });
      errors.lines = `${t('po.lineN', { line: invalidLine.index + 1 })}: ${reason}`;
    }
    return errors;
  }

  function highlightRefusedLine(error: Error): never {
    const { cause } = error;
    if (cause instanceof PoApiError && cause.line !== null) setHighlightedKey(lines[cause.line]?.key);
    throw error;
  }

  async function save(step: 'draft' | 'order') {
    const isOrdering = step === 'order';
    const options = { validate: () => validate(isOrdering), successMessage: t('po.draftSaved') };
    async function write() {
      const stored = (await form.write(undefined, isOrdering).catch(highlightRefusedLine)) as PurchaseOrderRecord | null;
      const id = stored?.id ?? existing?.id;
      try {
        if (isOrdering && id) {
          await markOrdered(id);
          options.successMessage = t('po.markedOrdered');
        }
      } catch (error) {
        // The draft is saved even if this step fails. The page of the draft offers this step again.
        toast.error(poErrorMessage(error, locale));
      }
      setNextPage(id ? `/purchase-order-detail?id=${id}` : '/purchase-orders');
    }
    if (!(await form.save(options, write))) setRefusalCount((count) => count + 1);
  }

  // Stay busy after the save: the form still accepts taps while the next page opens, and a tap could create another order.
  return { form, highlightedKey, refusalCount, busy: form.busy || !!nextPage, changeLines, addProduct, addSuggestions, save };
}

export type OrderForm = ReturnType<typeof usePoForm>['form'];
