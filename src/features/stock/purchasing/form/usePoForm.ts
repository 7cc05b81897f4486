import { useQueryClient } from '@tanstack/react-query';
import { useNavigation, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { groupedThousands } from '@/lib/numbers/money';
import { todayInZone } from '@/lib/time/dates';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';
import { poVariants, useCreatePurchaseOrderMutation, useMarkOrderedMutation, useUpdatePurchaseOrderMutation } from '../api';
import { PoApiError, poErrorMessage } from '../errors';
import { PO_LINES_MAX, PO_QTY_MAX, type PoProductRow, type PoVariantRow, type PurchaseOrderRecord } from '../records';
import { draftOf, firstLineFault, payloadOf, validateDraft } from './draft';
import { lineOfOrder, lineOfProduct, type PoFormLine, type ReorderPick, takeSuggestions } from './lines';

export type PoFormStart = {
  existing?: PurchaseOrderRecord;
  initialSupplierId?: number | null;
  prefillLines?: PoFormLine[];
};

/** What is typed into an order, and its saving. It is filled once: a later copy of the order changes nothing. */
export function usePoForm({ existing, initialSupplierId, prefillLines = [] }: PoFormStart) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const router = useRouter();
  const navigation = useNavigation();
  const locale = useLocale();
  const zone = useShopTimezone();
  const create = useCreatePurchaseOrderMutation();
  const update = useUpdatePurchaseOrderMutation();
  const markOrdered = useMarkOrderedMutation();

  const [first] = useState(() => draftOf(existing ?? { supplier_id: initialSupplierId ?? undefined }, todayInZone(zone)));
  const form = useCrudForm(first);
  const [lines, setLines] = useState(() => existing?.lines?.map(lineOfOrder) ?? prefillLines);
  const [highlighted, setHighlighted] = useState<string>();
  const [refusals, setRefusals] = useState(0);
  // The page still takes taps while it slides away, and each would make another order.
  const [isDone, setDone] = useState(false);

  /** What was said of a line may no longer be true of it, nor of its number. */
  const { setFieldErrors } = form;
  const changeLines = useCallback(
    (change: (lines: PoFormLine[]) => PoFormLine[]) => {
      setLines(change);
      setHighlighted(undefined);
      setFieldErrors((errors) => ({ ...errors, lines: undefined, discount: undefined }));
    },
    [setFieldErrors],
  );

  function addProduct(product: PoProductRow) {
    if (lines.length >= PO_LINES_MAX) return toast.error(t('po.validation.maxLines', { max: PO_LINES_MAX }));
    const line = lineOfProduct(product);
    changeLines((before) => [...before, line]);
  }

  function addSuggestions(picks: ReorderPick[]) {
    const { added, supplierId } = takeSuggestions(picks, lines);
    changeLines((before) => [...before, ...added]);
    if (supplierId && !form.values.supplier) form.set({ supplier: supplierId });
    if (added.length > 0) toast.success(t('po.reorder.added', { count: added.length }));
  }

  function validate(ordering: boolean) {
    const errors = errorsInWords(validateDraft(form.values, lines, ordering), t);
    const bad = firstLineFault(lines, (id) => !!cache.getQueryData<PoVariantRow[]>(poVariants(id).queryKey)?.length);
    setHighlighted(bad ? lines[bad.index].key : undefined);
    if (bad) errors.lines = `${t('po.lineN', { line: bad.index + 1 })}: ${t(bad.fault, { max: groupedThousands(PO_QTY_MAX) })}`;
    return errors;
  }

  function refused(error: unknown): never {
    if (error instanceof PoApiError && error.line !== null) setHighlighted(lines[error.line]?.key);
    throw new Error(poErrorMessage(error, locale));
  }

  async function save(ordering: boolean) {
    const options = { validate: () => validate(ordering), successMessage: t('po.draftSaved') };
    async function write() {
      const payload = payloadOf(form.values, lines);
      const stored = await (existing ? update({ id: existing.id, payload }) : create(payload)).catch(refused);
      const id = stored?.id ?? existing?.id;
      try {
        if (ordering && id) {
          await markOrdered(id);
          options.successMessage = t('po.markedOrdered');
        }
      } catch (error) {
        // The draft is saved all the same, and its page offers the step again.
        toast.error(poErrorMessage(error, locale));
      }
      setDone(true);
      // Whoever did not wait for a slow answer is on another page by now. A draft that was edited from its page goes back there.
      if (navigation.isFocused()) router.dismissTo(id ? `/purchase-order-detail?id=${id}` : '/purchase-orders');
    }
    if (!(await form.save(write, options))) setRefusals((count) => count + 1);
  }

  return { form, lines, highlighted, refusals, busy: form.busy || isDone, changeLines, addProduct, addSuggestions, save };
}
